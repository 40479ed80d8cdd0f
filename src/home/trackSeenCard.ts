import { trackHomeRecommendExpose } from '#/analytics/recommendTracking';
import { getSimulatorTrackingFromProject, trackSimulatorCardExposure } from '#/games/simulatorCardTracking';
import { i18n } from '#/i18n/i18n';
import { normalizeLanguageCode } from '#/i18n/languages';
import type { HomeFeedItem } from './feedItems';
import { getRecommendTrackingParams } from './getRecommendTrackingParams';

/** Reports a card that was looked at to whoever gave it: the recommendations, or the games' statistics. */
export function trackSeenCard(item: HomeFeedItem): void {
  if ('project_id' in item) {
    trackSimulatorCardExposure({ ...getSimulatorTrackingFromProject(item), pageName: 'discover' });
    return;
  }
  const recommendation = getRecommendTrackingParams(item);
  if (recommendation) trackHomeRecommendExpose(recommendation, normalizeLanguageCode(i18n.language));
}
