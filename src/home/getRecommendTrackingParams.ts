import type { RecommendTrackingContext } from '#/analytics/types';
import { getItemId, type HomeFeedItem } from './feedItems';

/** What the recommendation service is told when a card that it gave is seen or opened; nothing for other cards. */
export function getRecommendTrackingParams(item: HomeFeedItem): RecommendTrackingContext | undefined {
  if (!('type' in item)) return undefined;
  const { type, data, request_id, exp_id } = item;
  return {
    itemId: getItemId(item),
    itemType: type,
    requestId: request_id,
    expId: exp_id,
    sourcePage: 'home',
    itemLangCode: type === 'story' ? data.lang : data.character.lang,
  };
}
