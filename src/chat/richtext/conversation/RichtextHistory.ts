import { chatRichtextHistory } from '#/chat/richtext/richtextApi';
import type { RichtextMessage } from '#/chatdata/richtextTypes';
import { findArrived, isSameText } from '#/chatdata/state/findArrived';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { isAfter } from '#/chatdata/state/sequences';
import { i18n } from '#/i18n/i18n';
import type { RichtextState, RichtextStore } from './richtextState';

const PAGE_SIZE = 20;

type Loaded = Partial<Pick<RichtextState, 'messages' | 'conversationId' | 'isLoadedAllHistory' | 'language'>>;

/** Of two copies the later one in the list counts. */
const withoutTwins = (messages: RichtextMessage[]) => [
  ...new Map(messages.map((message) => [message.sequence, message])).values(),
];

/** Loads a conversation from its end, one request at a time. No load fails: the state tells how it went. */
export class RichtextHistory {
  private queue = Promise.resolve();
  /** Grows when the loads that were asked for until then are no longer wanted. */
  private era = 0;

  constructor(
    private readonly characterId: string,
    private readonly store: RichtextStore,
  ) {}

  /** Changes the messages here alone. */
  change(change: (messages: RichtextMessage[]) => RichtextMessage[]): void {
    this.store.setState(({ messages }) => ({ messages: change(messages) }));
  }

  /** The newest page anew. Older ones stay if they still lead on to it, in the same language. */
  refresh(): Promise<void> {
    return this.load('newest', async (held) => {
      const fresh = await this.fetch('0');
      const [oldest] = fresh.messages;
      const isJoined = held.messages.some(
        ({ sequence, content }) => sequence === oldest?.sequence && isSameText(content, oldest.content),
      );
      const isOther = fresh.conversationId !== held.conversationId || fresh.language !== held.language;
      if (fresh.isLoadedAllHistory || !oldest || !isJoined || isOther) return fresh;
      const older = held.messages.filter(({ sequence }) => isAfter(oldest.sequence, sequence));
      return {
        ...fresh,
        messages: [...older, ...fresh.messages],
        isLoadedAllHistory: held.isLoadedAllHistory,
      };
    });
  }

  /** One page more. It waits for the newest one, which may say that there is none. */
  async loadMore(): Promise<void> {
    const { loading, isLoadedAllHistory } = this.store.getState();
    if (isLoadedAllHistory) return;
    if (loading === 'older') return this.queue;
    this.store.setState({ loading: 'older' });
    await this.load('older', async ({ messages, isLoadedAllHistory, language }) => {
      if (isLoadedAllHistory) return {};
      const older = await this.fetch(messages[0]?.sequence ?? '0');
      return { ...older, language, messages: withoutTwins([...older.messages, ...messages]) };
    });
  }

  dropLoads(): void {
    this.era += 1;
    this.queue = Promise.resolve();
  }

  private load(
    loading: RichtextState['loading'],
    fetch: (held: RichtextState) => Promise<Loaded>,
  ): Promise<void> {
    const { era, store } = this;
    const run = async (): Promise<void> => {
      if (era !== this.era) return;
      store.setState({ loading });
      const held = store.getState();
      const outcome = await fetch(held).catch((historyError) => ({ historyError }));
      if (era !== this.era) return;
      // The answer may be older than what has happened here meanwhile.
      if (store.getState().messages !== held.messages) return run();
      store.setState({ historyError: undefined, ...outcome, loading: undefined });
      if ('messages' in outcome) this.settle(outcome.messages ?? [], held.messages);
    };
    this.queue = this.queue.then(run);
    return this.queue;
  }

  /** What waits here and has arrived is no longer kept to be sent again. */
  private settle(messages: RichtextMessage[], known: RichtextMessage[]): void {
    const { pendingChatList, removePendingChat } = getChatPreloadCache(this.characterId).getState();
    for (const { id } of findArrived(pendingChatList, messages, known).keys()) removePendingChat(id);
  }

  /** The page before a message, or the newest one for "0". */
  private async fetch(before: string): Promise<Required<Loaded>> {
    const { language } = i18n;
    const page = await chatRichtextHistory({
      character_id: this.characterId,
      sequence: before,
      size: PAGE_SIZE,
      language_code: language,
    });
    const messages = [...page.messages].reverse();
    const oldest = messages[0]?.sequence;
    // Nothing lies before the greeting, and its number would ask for the newest page.
    const isLoadedAllHistory = !page.has_more || oldest === undefined || oldest === '0';
    return { messages, conversationId: page.conversation_id, isLoadedAllHistory, language };
  }
}
