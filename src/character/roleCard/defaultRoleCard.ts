/** At most one of a user's cards is the default for new chats. */
import type { ProfileCardPage } from '#/net/catalogueApi';
import type { RoleCardInfo } from '#/net/types';

type Cards = RoleCardInfo[] | null | undefined;

export const findDefaultRoleCard = (cards: Cards) => cards?.find((card) => card.make_default);

export const sortRoleCardsWithDefaultFirst = (cards: Cards): RoleCardInfo[] =>
  [...(cards ?? [])].sort((one, other) => Number(!!other.make_default) - Number(!!one.make_default));

/** The card becomes the only default; if it was that already, none is. */
export const toggleDefaultRoleCardList = (pages: ProfileCardPage[] | undefined, cardId: string) =>
  pages?.map((page) => ({
    ...page,
    list: page.list?.map((card) => ({
      ...card,
      make_default: card.profile_card_id === cardId && !card.make_default,
    })),
  }));
