import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';

/** What decides which settings a chat has, and the colour that their pages take. */
export const useChatKind = (id: string) =>
  useStore(
    getChatPreloadCache(id),
    useShallow(({ isStory, characterType, contentType, imgPrimaryColor }) => ({
      isStory,
      /** Neither a story nor a character that plays several roles. */
      isSingle: !isStory && characterType !== 2,
      isRichText: contentType === 2,
      color: imgPrimaryColor ?? '',
    })),
  );
