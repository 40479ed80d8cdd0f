import { useChatModalStore } from '#/stores/useChatModalStore';
import { useUserStore } from '#/stores/useUserStore';
import { useSubscribeState } from './useSubscribeState';

const NEW_FOR_SECONDS = 3 * 24 * 3600;

/** Whether the known balance covers a cost. If not, the notice opens, and the caller starts nothing. */
export function checkGemsBeforeAction(cost = 100): boolean {
  if (useSubscribeState.getState().userWalletInfo.totalAmount >= cost) return true;
  const { createdAt } = useUserStore.getState();
  const notices = useChatModalStore.getState();
  if (createdAt && createdAt + NEW_FOR_SECONDS > Date.now() / 1000)
    notices.setNewUserGemNotEnoughModalOpen(true);
  else notices.setGemNotEnoughModalOpen(true);
  return false;
}

/** The check reads the balance when it is made, so no screen is drawn again for it. */
export const useCheckGemsBeforeAction = () => checkGemsBeforeAction;
