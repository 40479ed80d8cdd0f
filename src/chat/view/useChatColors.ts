import { useStore } from 'zustand';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import useBubbleColors, { type BubbleColors } from './useBubbleColors';

/** The colours of a chat's bubbles. */
export function useChatColors(chatKey: string): BubbleColors {
  const chosen = useChatPersistStore((state) => state.chatBubbleColor);
  const own = useStore(getChatPreloadCache(chatKey), (state) => state.imgPrimaryColor);
  return useBubbleColors(chosen, own);
}
