import { resolveRoleCardImageUri } from '#/character/roleCard/resolveRoleCardImageUri';
import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import type { RoleCardInfo } from '#/net/types';

const YOUNGEST = 18;
const OLDEST = 127;

/** A card as it is typed; without one, the empty form. */
export const formOfCard = (card: Partial<RoleCardInfo>) => ({
  nickname: card.nickname ?? '',
  gender: card.gender ?? '',
  age: String(card.age || ''),
  user_like: card.user_like ?? '',
  user_dislike: card.user_dislike ?? '',
  describe: card.describe ?? '',
  label: card.label ?? '',
  role_pic: card.role_pic ?? '',
  role_pic_url: resolveRoleCardImageUri(card),
  make_default: !!card.make_default,
});

export type RoleCardForm = ReturnType<typeof formOfCard>;

export function ageError(age: string): TextKey | undefined {
  if (age && Number(age) < YOUNGEST) return i18nKey('Must be at least 18 years old.');
  return Number(age) > OLDEST ? i18nKey('Must be less than 127 years old.') : undefined;
}

export const isComplete = ({ nickname, gender, age }: RoleCardForm): boolean =>
  !!nickname && !!gender && /^\d+$/.test(age) && !ageError(age);

/** What every write of a card sends. */
export const personaOf = (card: RoleCardForm | RoleCardInfo) => ({
  nickname: card.nickname ?? '',
  gender: card.gender ?? '',
  age: Number(card.age),
  user_like: card.user_like ?? '',
  user_dislike: card.user_dislike ?? '',
  describe: card.describe ?? '',
  label: card.label ?? '',
  role_pic: card.role_pic ?? '',
  dialog_style: [],
});
