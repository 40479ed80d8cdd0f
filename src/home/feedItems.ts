import type { SimulatorGame } from '#/games/simulatorGameApi';
import type { CharacterEntry, ForYouEntry, StoryInfo } from '#/net/types';

/** A place in the feed for the banners of campaigns. */
export interface BannerPlaceholder {
  isBanner: true;
  bannerIndex: number;
  character: { character_id: string; nickname: '' };
}

/** One entry of the home feed. Its members tell its kind: look for them in this order. */
export type HomeFeedItem = BannerPlaceholder | SimulatorGame | ForYouEntry | StoryInfo | CharacterEntry;

/** The id of an entry: what a tap opens, and what tells its row from the others. */
export function getItemId(item: HomeFeedItem): string {
  if ('isBanner' in item) return item.character.character_id;
  if ('project_id' in item) return String(item.project_id);
  if ('type' in item) return item.data ? getItemId(item.data) : '';
  if ('story_id' in item) return item.story_id;
  return String(item.character?.character_id ?? '');
}

/** Names an entry's cover: characters and stories have ids of their own each. Games and banners have none. */
export function getHomeCoverTrackingKey(item: HomeFeedItem): string | undefined {
  if ('isBanner' in item || 'project_id' in item) return undefined;
  if ('type' in item) return getHomeCoverTrackingKey(item.data);
  return `${'story_id' in item ? 'story' : 'character'}-${getItemId(item)}`;
}
