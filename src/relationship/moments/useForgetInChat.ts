import { fetchLatestChatMedia } from '#/chat/core/fetchLatestChatMedia';
import { useChatHistoryMutate } from '#/chat/core/useChatHistory';
import { useChatBackground } from '#/chat/settings/background/useChatBackground';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { logFailure } from '#/net/logFailure';
import type { MomentItem } from './momentsApi';

/** Gives what takes a deleted moment out of the chat: its messages, its background and its newest media. */
export function useForgetInChat(characterId: string): (moment: MomentItem) => void {
  const { mutate } = useChatHistoryMutate(characterId);
  const { standsOn, setBackgroundPaper } = useChatBackground({ characterId });

  return ({ material_id: materialId, material_url }) => {
    getMsgCache(characterId).getState().removeMediaByMaterialId(materialId);
    mutate().catch(() => {});

    if (standsOn(materialId, material_url)) {
      setBackgroundPaper('default').catch((error) =>
        logFailure('Failed to reset chat background paper:', error),
      );
    }

    const chat = getChatPreloadCache(characterId).getState();
    if (chat.latestMediaMaterialId === materialId) {
      chat.setLatestMedia(null, null, null, null, null, null);
      void fetchLatestChatMedia(characterId);
    }
  };
}
