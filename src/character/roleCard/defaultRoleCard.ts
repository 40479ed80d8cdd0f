/** At most one of a user's cards is the default for new chats. */
import { mutate } from 'swr';
import type { ProfileCardPage } from '#/net/catalogueApi';
import type { RoleCardInfo } from '#/net/types';
import { profileCardKey } from './roleCardKeys';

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

/** Each card that was read says whether it is the default: its editor would write an old choice back. */
export const noteDefaultRoleCard = (defaultId: string | undefined) =>
  mutate<RoleCardInfo | null>(
    (key) => typeof key === 'string' && key.startsWith(profileCardKey('')),
    (card) => card && { ...card, make_default: card.profile_card_id === defaultId },
    { revalidate: false },
  );
