import { useChatModalStore } from '#/stores/useChatModalStore';
import { useUserStore } from '#/stores/useUserStore';

/** Registered within the last three days; the id is the time of registration in nanoseconds. */
function isNewUser(): boolean {
  const { userId } = useUserStore.getState();
  return !!userId && Number(userId) / 1e9 + 259_200 > Date.now() / 1000;
}

/** New users are told of a shortage of gems in their own way. */
export function openOutOfGemsNotice(): void {
  const notices = useChatModalStore.getState();
  if (isNewUser()) notices.setNewUserGemNotEnoughModalOpen(true);
  else notices.setGemNotEnoughModalOpen(true);
}
