import { useStore } from 'zustand';
import { useMayBallActivityActive } from '#/campaigns/ball/useMayBallActivityActive';
import { isSingleChat } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useUserStore } from '#/stores/useUserStore';
import { MINI_PHONE_RED_DOT_STORAGE_KEY, POLAROID_RED_DOT_STORAGE_KEY, useRedDot } from './useRedDot';

/** In seconds. To those who registered later the mini phone is no news. */
const MINI_PHONE_LAUNCH = 1_777_532_400;

export type AdditionalTools = NonNullable<ReturnType<typeof useAdditionalTools>>;

/** What the drawer under the input holds, and what of it is new. Only the chat with one character has it. */
export function useAdditionalTools(characterId: string, isEnabled: boolean) {
  const isSingle = useStore(getChatPreloadCache(characterId), isSingleChat);
  // An id is the time of registration in nanoseconds.
  const cameBefore = useUserStore(({ userId }) => !!userId && Number(userId) / 1e9 <= MINI_PHONE_LAUNCH);
  const isBall = useMayBallActivityActive();
  const phoneDot = useRedDot(MINI_PHONE_RED_DOT_STORAGE_KEY);
  const polaroidDot = useRedDot(POLAROID_RED_DOT_STORAGE_KEY);

  const miniPhone = { ...phoneDot, isUnseen: phoneDot.isUnseen && cameBefore };
  const polaroid = isBall ? polaroidDot : null;
  return isEnabled && isSingle ? { miniPhone, polaroid } : null;
}
