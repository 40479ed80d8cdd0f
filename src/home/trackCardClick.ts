import { sendEvent } from '#/analytics/sendEvent';

/** What the list around a card was narrowed by. */
export interface CardFilter {
  gender: string;
  selectedTags: string[];
  sorting?: string;
}

interface Click {
  scene?: string;
  characterId: string;
  creatorId?: string;
  nsfw?: boolean;
  isStory: boolean;
  filter: CardFilter;
}

export function trackCardClick({ filter, nsfw, ...card }: Click): void {
  sendEvent('character_page_click', {
    ...card,
    type: 'character',
    nsfw: Boolean(nsfw),
    filter: JSON.stringify(filter),
    gender: filter.gender,
    selectedTags: JSON.stringify(filter.selectedTags),
    banner: '',
  });
}
