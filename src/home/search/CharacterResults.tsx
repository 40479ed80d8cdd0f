import type { ReactElement } from 'react';
import { CARD_GAP, cardStyle, ROW_HEIGHT } from '#/home/feedLayout';
import { HomeCard } from '#/home/HomeCard';
import type { CharacterHit } from '#/net/types';
import type { HitList } from '#/ui/scrolling/useHitList';
import { HitListView } from './HitListView';
import { characterSource, type SearchFilter } from './searchSources';

interface Props {
  list: HitList<CharacterHit>;
  filter: SearchFilter;
  empty: ReactElement | null;
}

const toCardItem = ({
  creator_id,
  creator_nickname,
  total_messages,
  greeting_video,
  ...hit
}: CharacterHit) => ({
  character: { ...hit, creator_id, is_translated: false },
  stats: { total_messages: Number(total_messages) },
  creator: { user_id: creator_id ?? '', nickname: creator_nickname ?? '' },
  greeting_video,
});

const layout = {
  numColumns: 2,
  columnWrapperStyle: { columnGap: CARD_GAP },
  getFixedItemSize: () => ROW_HEIGHT,
};

/** Characters, as the home feed shows them. */
export const CharacterResults = ({ list, filter: { tag_id, ...filter }, empty }: Props) => (
  <HitListView
    tab="character"
    list={list}
    getId={characterSource.getId}
    layout={layout}
    empty={empty}
    renderHit={(hit, index) => (
      <HomeCard
        item={toCardItem(hit)}
        style={cardStyle}
        fromScreen="searchCharacter"
        logparams={{ ...filter, selectedTags: tag_id }}
        searchTracking={
          list.sessionId
            ? {
                contentId: hit.character_id,
                sessionId: list.sessionId,
                searchTab: 'character',
                itemPosition: index + 1,
              }
            : undefined
        }
      />
    )}
  />
);
