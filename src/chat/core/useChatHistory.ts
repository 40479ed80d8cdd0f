import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useTranslation } from '#/i18n/useTranslation';
import { onReturn } from '#/platform/device/onReturn';
import { useUserStore } from '#/stores/useUserStore';
import { type HistoryPages, historyOf, loadOlderPage, olderCursor, reloadHistory } from './chatHistoryPages';

/** For screens that change a chat's history and need the chat to load it again. Never loads by itself. */
export const useChatHistoryMutate = (chatKey: string, isStory = false) => ({
  mutate: (): Promise<HistoryPages> => reloadHistory({ chatKey, isStory }),
});

/** Loads a chat's history page by page into its messages, the newest page first. */
export function useChatHistory(chatKey: string, isStory = false) {
  const isSignedIn = useUserStore((state) => !!state.userId);
  const { language } = useTranslation();
  const chat = { chatKey, isStory };
  const { pages, load, olderLoad, error } = useStore(historyOf(chat));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the service gives the texts in the app's language
  useEffect(() => {
    if (!isSignedIn || !chatKey) return;
    // A failure stands in the state.
    const load = () => void reloadHistory({ chatKey, isStory }).catch(() => {});
    load();
    // The character may have written meanwhile.
    return onReturn(load);
  }, [isSignedIn, chatKey, isStory, language]);

  const isLoadedAllHistory = !!pages && olderCursor(pages) === 0;
  return {
    /** The loaded pages, the newest first; absent until the first one has come. */
    data: pages,
    error,
    isLoadedAllHistory,
    /** The first page or any other is loading. */
    isLoadingMore: !!(load ?? olderLoad),
    /**
     * To be called when the reader nears the oldest loaded message; gives true when there is nothing more, and
     * rejects when the page was lost.
     */
    onTopReached: async (): Promise<true | undefined> => {
      if (isLoadedAllHistory) return true;
      await loadOlderPage(chat);
      return undefined;
    },
    mutate: () => reloadHistory(chat),
  };
}
