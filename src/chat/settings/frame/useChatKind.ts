import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { isSingleChat } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { isInHtml } from '#/net/characterKinds';

/** What decides which settings a chat has, and the colour that their pages take. */
export const useChatKind = (id: string) =>
  useStore(
    getChatPreloadCache(id),
    useShallow((chat) => ({
      isStory: chat.isStory,
      isSingle: isSingleChat(chat),
      isRichText: isInHtml(chat.contentType),
      color: chat.imgPrimaryColor ?? '',
    })),
  );
