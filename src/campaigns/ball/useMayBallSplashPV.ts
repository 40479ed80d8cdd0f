import { GuideRegistryKey } from '#/account/guideStatus';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { getTrimmedString } from '#/campaigns/banners/readActivity';
import { getMayBallSplashPVCurrent, type SplashRecord } from '#/campaigns/campaignApi';
import { normalizeMayBallLandingUrl } from '#/campaigns/web/mayBallLinks';
import { isRecord } from '#/lib/shapes';
import { useAskedAnew } from '#/lib/useAskedAnew';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';

const PREFIX = 'may_ball_splash_pv';
const {
  EVENTS_MAY_BALL_SPLASH_PV_WATCHED: WATCHED,
  EVENTS_MAY_BALL_SPLASH_PV_NEW_USER_FIRST_HOME_ENTERED: ENTERED,
} = GuideRegistryKey;

export interface SplashPVConfig {
  id: string;
  videoUrl: string;
  detailUrl: string;
  ctaText?: string;
  /** Milliseconds; 0 where the service tells no end. */
  eventEndAt: number;
}

/** The service decides which splash is current: its times are not tested. */
export function mapRemoteConfig(record: SplashRecord | null): SplashPVConfig | undefined {
  const id = getTrimmedString(record?.pv_id);
  const videoUrl = getTrimmedString(record?.video_url);
  if (record?.enabled !== true || !id || !videoUrl) return undefined;
  return {
    id,
    videoUrl,
    detailUrl: normalizeMayBallLandingUrl(getTrimmedString(record.detail_url)),
    ctaText: getTrimmedString(record.cta_text),
    eventEndAt: Number(record.event_end_at || record.end_at) * 1000 || 0,
  };
}

const watchedKey = (id: string) => `${PREFIX}_${id}_watched`;

function watchedIds(): Record<string, boolean> {
  const ids = useGuideStatusStore.getState().getValue(WATCHED);
  return isRecord(ids) ? ids : {};
}

/** Who came to the home screen for the first time in this run of the app. */
let newcomer: string | undefined;

/** A new account is left in peace until the next start. */
function holdsBack(): boolean {
  if (!useAuthStore.getState().isNewUser) return false;
  const userId = useUserStore.getState().userId || 'anonymous';
  const guides = useGuideStatusStore.getState();
  const key = `${PREFIX}_${userId}_new_user_first_home_entered`;
  if (guides.getValue(ENTERED) !== true && keyValueStore.getString(key) !== 'true') {
    newcomer = userId;
    keyValueStore.set(key, 'true');
    void guides.setAndSync(ENTERED, true);
  }
  return newcomer === userId;
}

/** By this user, or on this device. */
const isWatched = ({ id }: SplashPVConfig) =>
  watchedIds()[id] === true || keyValueStore.getString(watchedKey(id)) === 'true';

/** The splash that is due: each once, for a user and for a device. */
export function useMayBallSplashPV(enabled: boolean) {
  const { data: decision } = useAskedAnew(enabled && 'splash', async () => {
    const config = await getMayBallSplashPVCurrent().then(mapRemoteConfig, () => undefined);
    return { config, isDue: !!config && !isWatched(config) && !holdsBack() };
  });
  const config = decision?.config;
  const shouldShow = useGuideStatusStore(() => !!config && decision.isDue && !isWatched(config));

  function markAsWatched(): void {
    if (!config) return;
    keyValueStore.set(watchedKey(config.id), 'true');
    void useGuideStatusStore.getState().setAndSync(WATCHED, { ...watchedIds(), [config.id]: true });
  }

  return {
    config,
    isDecided: !!decision,
    shouldShow,
    markAsWatched,
  };
}
