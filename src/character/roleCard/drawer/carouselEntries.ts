import type { RoleCardInfo } from '#/net/types';

export type CarouselEntry = RoleCardInfo & { inUserRoleCard?: boolean };

/** The chat's copy comes first, in place of the card that it was made from. A copy without a name is none. */
export function carouselEntries(copy: RoleCardInfo | null | undefined, cards: RoleCardInfo[]) {
  const source = copy ? cards.find((card) => card.profile_card_id === copy.profile_card_id) : undefined;
  const others: CarouselEntry[] = cards.filter((card) => card !== source);
  const entries = copy?.nickname
    ? [{ ...copy, make_default: copy.make_default ?? source?.make_default, inUserRoleCard: true }, ...others]
    : others;
  return { entries, hasSource: !!source };
}
