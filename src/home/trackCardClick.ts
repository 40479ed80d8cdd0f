import { sendEvent } from '#/analytics/sendEvent';

/** What the list around a card was narrowed by. */
export interface CardFilter {
  gender: string;
  selectedTags: string[];
  sorting?: string;
}

interface ClickedCard {
  /** Where the card is shown. */
  scene?: string;
  characterId: string;
  creatorId?: string;
  nsfw?: boolean;
  isStory: boolean;
  filter: CardFilter;
}

export const trackCardClick = ({ filter, nsfw, ...card }: ClickedCard): void =>
  sendEvent('character_page_click', {
    ...card,
    type: 'character',
    nsfw: Boolean(nsfw),
    filter: JSON.stringify(filter),
    gender: filter.gender,
    selectedTags: JSON.stringify(filter.selectedTags),
    banner: '',
  });
