import { chatHistory } from '#/chatdata/chatApi';
import { i18n } from '#/i18n/i18n';
import { logFailure } from '#/net/logFailure';
import type { ProfileCharacter } from '#/profile/types';
import { useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';

/** Nothing when it can't be told. */
async function checkHasChatted({ character_id, has_chatted, is_chatted }: ProfileCharacter) {
  return (
    has_chatted ??
    is_chatted ??
    chatHistory(character_id, Infinity, 100, i18n.language).then(
      (messages) => messages.some(({ sender_type }) => sender_type === 'user'),
      () => undefined,
    )
  );
}

/** A character that its creator has made private stays open to those who were chatting with it. */
export async function isUnavailable(character: ProfileCharacter): Promise<boolean> {
  if (character.is_public !== false || character.creator_id === useUserStore.getState().userId) return false;
  return (await checkHasChatted(character)) === false;
}

export function tellFailedRemoval(what: string, error: unknown): void {
  logFailure(what, error);
  showToast({
    type: 'error',
    text1: i18n.t('Failed to unfavorite'),
    text2: i18n.t('Please try again later'),
  });
}
