import { useRef, useState } from 'react';
import { callsOf } from '#/chat/core/callsOf';
import { getMsgCache } from '#/chat/core/getMsgCache';
import { isLocal, sequenceNumber } from '#/chat/core/mergeMessages';
import { normalizeHistoryMessages } from '#/chat/core/normalizeHistoryMessages';
import type { Chat, ChatMessage } from '#/chat/core/types';
import { useChatHistory } from '#/chat/core/useChatHistory';
import { i18n } from '#/i18n/i18n';
import type { DisplayRow } from './displayRows';

const PAGE_SIZE = 20;
/** Rows beside those in view that are looked through for a gap. */
const MARGIN = 10;

/** The numbers of the messages on both sides of one that is missing, of messages in reading order. */
export function findGap(rows: ChatMessage[]): { after: number; before: number } | undefined {
  const numbers = rows.filter((row) => !isLocal(row)).map(sequenceNumber);
  const index = numbers.findIndex((number, at) => at > 0 && number - numbers[at - 1]! > 1);
  return index < 0 ? undefined : { after: numbers[index - 1]!, before: numbers[index]! };
}

/**
 * Loads a conversation as far as it is read. A search may lead far away from the newest messages: what lies
 * between is loaded when the reader comes there.
 */
export function useMessagePaging(chat: Chat) {
  const { chatKey, isStory } = chat;
  const { data, onTopReached, isLoadedAllHistory, isLoadingMore } = useChatHistory(chatKey, isStory);
  const [isLoading, setIsLoading] = useState(false);
  /** Numbers may be missing on the service too: no place is asked for twice. */
  const asked = useRef(new Set<number>());

  /** The page that ends with a message. */
  async function loadUpTo(sequence: number): Promise<void> {
    if (asked.current.has(sequence)) return;
    asked.current.add(sequence);
    setIsLoading(true);
    try {
      const page = await callsOf(chat).getHistory(sequence, PAGE_SIZE, i18n.language, true);
      getMsgCache(chatKey).getState().addOrUpdateMessages(normalizeHistoryMessages(page));
    } catch (error) {
      asked.current.delete(sequence);
      console.warn('Messages could not be loaded:', error);
    }
    setIsLoading(false);
  }

  async function loadBefore(sequence: number): Promise<void> {
    const isNextPage = !data || sequence === Number(data.at(-1)?.[0]?.sequence);
    if (isNextPage) await onTopReached();
    else if (sequence > 1) await loadUpTo(sequence - 1);
  }

  return {
    isLoading: (isLoadingMore && !isLoadedAllHistory) || isLoading,
    loadUpTo,
    isLoadedAllHistory,
    /** The reader nears the first of these rows. */
    onStartReached: (rows: DisplayRow[]) => {
      const { messages } = getMsgCache(chatKey).getState();
      const numbers = rows.map(({ id }) => sequenceNumber(messages[id] ?? {}));
      void loadBefore(numbers.find((number) => number > 0) ?? 0);
    },
    /** Rows have come into view, in reading order. */
    onSeen: (ids: string[]) => {
      const { messages, messageIds } = getMsgCache(chatKey).getState();
      const order = [...messageIds].reverse();
      const [first, last] = [order.indexOf(ids[0]!), order.indexOf(ids.at(-1)!)];
      const rowsIn = (from: number, to: number) =>
        order.slice(Math.max(0, from), to + 1).map((id) => messages[id]!);
      const below = findGap(rowsIn(first, last + MARGIN));
      const above = findGap(rowsIn(first - MARGIN, first));
      if (below) void loadUpTo(Math.min(below.after + PAGE_SIZE, below.before - 1));
      else if (above) void loadBefore(above.before);
    },
  };
}
