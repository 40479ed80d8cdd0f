import { getUserRoleCard, selectUserRoleCard } from '#/net/catalogueApi';
import { sendOnce } from '#/net/sendOnce';

/** The chat with a character goes on with a copy of this card. */
export const chooseRoleCard = (character_id: string, profile_card_id: string) =>
  sendOnce(
    `role card of ${character_id}`,
    () => selectUserRoleCard({ character_id, profile_card_id }),
    async () => (await getUserRoleCard({ character_id }))?.profile_card_id === profile_card_id,
  );
