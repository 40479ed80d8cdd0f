import { useEffect, useEffectEvent } from 'react';
import { sendEvent } from '#/analytics/sendEvent';
import { personaOf } from '#/character/roleCard/editor/roleCardForm';
import { useChatRoleCard } from '#/character/roleCard/useChatRoleCard';
import { useRoleCard } from '#/character/roleCard/useRoleCard';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { i18n } from '#/i18n/i18n';
import { i18nKey } from '#/i18n/i18nKey';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { editUserRoleCard, selectUserRoleCard, updateToLatestProfile } from '#/net/catalogueApi';
import { crashReporter } from '#/platform/vendors/crashReporter';
import { useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { carouselEntries } from './carouselEntries';

/** The cards that a chat can choose from, read anew for each opening, and what can be done with them. */
export function useRoleCardChoice(character_id: string, onSwitched: () => void) {
  const userId = useUserStore((state) => state.userId);
  const { data: copy, mutate: rereadCopy } = useChatRoleCard(userId && character_id);
  const { roleCardList, roleCardMutate, loadMoreRoleCard } = useRoleCard();
  const [, start] = useOneAtATime();

  const begin = useEffectEvent(() => {
    sendEvent('chat_character_card_exposure', { character_id });
    void roleCardMutate();
    void rereadCopy();
  });
  useEffect(() => begin(), []);

  async function switchTo(profile_card_id: string, syncsFirst: boolean, isAwaited: () => boolean) {
    const newest = syncsFirst && (await rereadCopy());
    if (newest) await editUserRoleCard({ ...personaOf(newest), character_id, update_profile_card: true });
    await selectUserRoleCard({ character_id, profile_card_id });
    void rereadCopy();
    if (copy?.need_update) getChatPreloadCache(character_id).getState().setRoleCardRedDot(false);
    if (isAwaited()) onSwitched();
    showToast({ type: 'success', text2: i18n.t('Switched successfully') });
  }

  async function update() {
    await updateToLatestProfile({ character_id });
    await rereadCopy();
    await roleCardMutate();
    showToast({ type: 'success', text2: i18n.t('Updated successfully') });
  }

  const tellFailure = (error: unknown) => {
    crashReporter.captureException(error);
    toastFailure(error, i18nKey('Please try again later'));
    void rereadCopy();
  };

  return {
    ...carouselEntries(copy, roleCardList),
    needUpdate: !!copy?.need_update,
    loadMore: loadMoreRoleCard,
    /** With `syncsFirst` the chat's own changes go into the card that its copy was made from. */
    switchTo(cardId: string | undefined, syncsFirst = false) {
      if (cardId) void start((isAwaited) => switchTo(cardId, syncsFirst, isAwaited).catch(tellFailure));
    },
    update: () => start(() => update().catch(tellFailure)),
  };
}
