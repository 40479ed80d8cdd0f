import { CharacterType } from '#/net/characterKinds';
import type { CharacterEntry } from '#/net/types';
import type { SimulatorGame } from './simulatorGameApi';

export function coverOf({ assets }: SimulatorGame): string {
  const address = assets?.cover?.content_url;
  return typeof address === 'string' && address.trim() ? address : '';
}

/** A game in the shape of a character, as the home feed's cards draw it. Their count is how often it was played. */
export function adaptSimulatorGameToHomeCard(game: SimulatorGame) {
  const creatorId = game.creator ? String(game.creator.user_id) : '';
  const item: CharacterEntry = {
    character: {
      character_id: String(game.project_id),
      creator_id: creatorId,
      nickname: game.name,
      image_url: coverOf(game),
      face_url: '',
      introduction: game.introduction || '',
      nsfw: game.nsfw,
      is_public: game.is_public,
      character_type: CharacterType.Game,
      content_type: 0,
    },
    stats: { total_messages: game.stats?.play_count || 0 },
    creator: {
      user_id: creatorId,
      nickname: game.creator?.nickname || '',
      avatar_url: game.creator?.avatar_url || '',
    },
  };
  return { item, logparams: { gender: '', selectedTags: [] as string[] } };
}
