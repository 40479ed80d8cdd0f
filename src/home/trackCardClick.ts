import { useEffect, useEffectEvent } from 'react';
import { sendEvent } from '#/analytics/sendEvent';

/** What the list around a card was narrowed by. */
export interface CardFilter {
  gender: string;
  selectedTags: string[];
  sorting?: string;
}

interface TrackedCard {
  scene?: string;
  characterId: string;
  creatorId?: string;
  nsfw?: boolean;
  isStory: boolean;
  filter: CardFilter;
}

export const trackCardClick = (card: TrackedCard): void => report('character_page_click', card);

/** Tells of a card when it is drawn, and when its place is given to another. */
export function useCardExposure(card: TrackedCard, isWanted = true): void {
  const tell = useEffectEvent(() => report('character_page_exposure', card));
  const id = isWanted && card.characterId;
  useEffect(() => {
    if (id) tell();
  }, [id]);
}

function report(event: string, { filter, nsfw, ...card }: TrackedCard): void {
  sendEvent(event, {
    ...card,
    type: 'character',
    nsfw: Boolean(nsfw),
    filter: JSON.stringify(filter),
    gender: filter.gender,
    selectedTags: JSON.stringify(filter.selectedTags),
    banner: '',
  });
}
