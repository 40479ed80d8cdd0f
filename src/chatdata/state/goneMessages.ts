import type { ChatMessage } from '#/chatdata/types';
import {
  type ChatRows,
  GREETING_KEY,
  incomingItems,
  indexOfItem,
  isConfirmed,
  isLocal,
  sequenceNumber,
} from './mergeMessages';
import { isChatMediaMessage, normalizeMessageContent } from './messageKinds';

/** A page of the history: all that the service has between two numbers. */
export interface HistoryPage {
  /** The oldest first; pictures and videos have rows of their own. */
  rows: readonly ChatMessage[];
  /** It ends with this number. The newest page has no end. */
  end?: number;
  /** What was there when it was asked for: the page knows nothing of what has changed since. */
  before: ChatRows['messages'];
  /** It tells of pictures and videos, too. */
  hasMedia: boolean;
}

/** The clocks of the device and the service may differ by so much. */
const SAME_TIME_SECONDS = 60;

const isSameMessage = (one: ChatMessage, other: ChatMessage): boolean =>
  one.sender_type === other.sender_type &&
  !(Math.abs(one.timestamp! - other.timestamp!) > SAME_TIME_SECONDS) &&
  normalizeMessageContent(one.content) === normalizeMessageContent(other.content);

interface Gone {
  keys: string[];
  /** Nothing leads on from what was known before the newest page: that belonged to another conversation. */
  isOther: boolean;
}

/**
 * What is no longer so, as a page tells: the conversation was cut, or exchanged for another one, maybe on another
 * device. What waits to be sent or is being made stays.
 */
export function goneMessages({ messages, messageIds }: ChatRows, page: HistoryPage): Gone {
  const texts = new Map(page.rows.filter(isConfirmed).map((row) => [sequenceNumber(row), row]));
  const items = page.rows.filter(isChatMediaMessage).flatMap(incomingItems);
  const start = texts.size > 0 ? Math.min(...texts.keys()) : 0;
  const end = page.end ?? Infinity;
  const older: string[] = [];
  const gone: string[] = [];
  let isJoined = page.end !== undefined;
  let isSameSoFar = true;

  const hasLostItems = ({ mediaItems = [] }: ChatMessage): boolean =>
    page.hasMedia &&
    mediaItems.every((item) => !item.taskId) &&
    mediaItems.some((item) => indexOfItem(items, item) < 0);

  for (const key of [...messageIds].reverse()) {
    const row = messages[key]!;
    if (row.type !== 'message' || key === GREETING_KEY || isLocal(row)) continue;
    const isMedia = isChatMediaMessage(row);
    // The key of pictures and videos begins with the number of their message.
    const number = isMedia ? Number.parseInt(key, 10) : sequenceNumber(row);
    const isKnown = page.before[key] === row && number <= end;
    if (number < start) {
      if (isKnown) older.push(key);
      continue;
    }
    const record = texts.get(number);
    let isGone = !record || (isMedia && hasLostItems(row));
    if (record && !isMedia) {
      const isSame = isSameMessage(row, record);
      // A single text that differs was changed, or told anew.
      isGone = !isSame && !isSameSoFar;
      isSameSoFar = isSame;
      isJoined ||= isSame;
    }
    if (isKnown && isGone) gone.push(key);
  }
  return { keys: isJoined ? gone : [...older, ...gone], isOther: !isJoined };
}
