/** Screens share role cards through these keys: what one reads again or changes shows on all of them. */
import { getProfileCardListKey } from '#/net/catalogueApi';

/** The pages of the user's own list. */
export const profileCardPageKeys = (userId: string) => getProfileCardListKey(userId, { size: 10 });

export const profileCardKey = (cardId: string) => `/user/profile_card/get?profile_card_id=${cardId}`;

/** The copy that a chat holds. */
export const chatRoleCardKey = (characterId: string) =>
  `/character_memory/get_user_profile?character_id=${characterId}`;
