import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useTranslation } from '#/i18n/useTranslation';
import { onReturn } from '#/platform/device/onReturn';
import { useUserStore } from '#/stores/useUserStore';
import {
  type HistoryPages,
  historyOf,
  loadOlderPage,
  olderCursor,
  reloadHistory,
  replacePages,
} from './chatHistoryPages';

type Change = HistoryPages | ((pages: HistoryPages | undefined) => HistoryPages);

/**
 * Without arguments loads the history again and gives the pages; with pages, or a function of the old ones,
 * puts those in their place first, and then loads only unless `revalidate` is false.
 */
export type MutateHistory = (change?: Change, options?: { revalidate?: boolean }) => Promise<HistoryPages>;

/** For screens that change a chat's history and need the chat to show that. Never loads by itself. */
export function useChatHistoryMutate(chatKey: string, isStory = false): { mutate: MutateHistory } {
  return { mutate: (...change) => mutateHistory(chatKey, isStory, undefined, ...change) };
}

async function mutateHistory(
  chatKey: string,
  isStory: boolean,
  startSequence: string | undefined,
  ...[change, { revalidate = true } = {}]: Parameters<MutateHistory>
): Promise<HistoryPages> {
  const history = { chatKey, isStory, startSequence };
  if (change) {
    const old = historyOf(history).getState().pages;
    const pages = replacePages(history, typeof change === 'function' ? change(old) : change);
    if (!revalidate) return pages;
  }
  return reloadHistory(history);
}

/** Loads a chat's history page by page into its messages, the newest page first. */
export function useChatHistory(chatKey: string, isStory = false, startSequence?: string) {
  const isSignedIn = useUserStore((state) => !!state.userId);
  const { language } = useTranslation();
  const history = { chatKey, isStory, startSequence };
  const { pages, load, olderLoad, error } = useStore(historyOf(history));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the service gives the texts in the app's language
  useEffect(() => {
    if (!isSignedIn || !chatKey) return;
    // A failure stands in the state.
    const load = () => void reloadHistory({ chatKey, isStory, startSequence }).catch(() => {});
    load();
    // The character may have written meanwhile.
    return onReturn(load);
  }, [isSignedIn, chatKey, isStory, startSequence, language]);

  const isLoadedAllHistory = !!pages && olderCursor(pages) === 0;
  return {
    /** The loaded pages, the newest first; absent until the first one has come. */
    data: pages,
    error,
    isLoadedAllHistory,
    /** The first page or any other is loading. */
    isLoadingMore: !!(load ?? olderLoad),
    /** To be called when the reader nears the oldest loaded message; gives true when there is nothing more. */
    onTopReached: async (): Promise<true | undefined> => {
      if (isLoadedAllHistory) return true;
      await loadOlderPage(history).catch(() => {});
      return undefined;
    },
    mutate: ((...change) => mutateHistory(chatKey, isStory, startSequence, ...change)) as MutateHistory,
  };
}
