/** The calls of the dated events. They stand apart from the activity list, which is part of the app's start. */

import { resultCodeOf } from '#/net/apiResponse';
import { authPost } from '#/net/authClient';
import { logFailure } from '#/net/logFailure';
import { authRead, publicRead } from '#/net/reads';
import { requireData } from '#/net/requireData';

export const DAILY_EGG_SMASH_ACTIVITY_CODE = 'easter_egg_smash';
export const EASTER_EGG_HUNT_ACTIVITY_CODE = 'easter_egg_hunt';

/** From 2 on these are not the codes of `AppRespCode`. */
export enum DailyCampaignRespCode {
  Success = 0,
  Unauthorized = 1,
  InvalidParams = 2,
  InternalError = 3,
  DailyLimitReached = 4,
  ActivityOffline = 5,
}

export interface CampaignStatus {
  is_active?: boolean;
  remaining_count?: number;
}

export interface DailyCampaignDrawResult {
  /** "red_gem" for gems; anything else means lucky eggs. */
  reward_type?: string;
  reward_quantity?: number;
}

/** Times are Unix seconds. */
export interface SplashRecord {
  enabled?: boolean;
  pv_id?: string;
  video_url?: string;
  end_at?: number;
  event_end_at?: number;
  detail_url?: string;
  cta_text?: string;
}

/** Nothing else closes what waits for a draw or an egg. */
const limit = { timeout: 15_000 };

const campaignCall =
  <Reply>(path: `/${string}`, activity_code: string, failure: string, post = authPost) =>
  async () =>
    requireData(await post<Reply>(path, { activity_code }, limit), failure);

export const getDailyCampaignStatus = campaignCall<CampaignStatus>(
  '/user/campaign/daily/status',
  DAILY_EGG_SMASH_ACTIVITY_CODE,
  'No daily campaign status data',
  authRead,
);
export const drawDailyCampaign = campaignCall<DailyCampaignDrawResult>(
  '/user/campaign/daily/draw',
  DAILY_EGG_SMASH_ACTIVITY_CODE,
  'No daily campaign draw data',
);
export const getEggHuntStatus = campaignCall<CampaignStatus>(
  '/user/campaign/collect/status',
  EASTER_EGG_HUNT_ACTIVITY_CODE,
  'No egg hunt status data',
  authRead,
);
export const claimEggHuntReward = campaignCall<object>(
  '/user/campaign/collect/claim',
  EASTER_EGG_HUNT_ACTIVITY_CODE,
  'No egg hunt claim data',
);

export const getMayBallSplashPVCurrent = async (): Promise<SplashRecord | null> =>
  (await publicRead<{ config?: SplashRecord }>('/splash-pv/current', { scene: 'may_ball' }))?.config ?? null;

/** How many draws or eggs the user has left today. */
export const remainingOf = ({ is_active, remaining_count }: CampaignStatus): number =>
  is_active === true && typeof remaining_count === 'number' ? Math.max(0, Math.floor(remaining_count)) : 0;

/** That there is nothing to be had is no news. */
export function logStatusFailure(what: string, error: unknown): void {
  const { Unauthorized, DailyLimitReached, ActivityOffline } = DailyCampaignRespCode;
  if (![Unauthorized, DailyLimitReached, ActivityOffline].includes(resultCodeOf(error)!))
    logFailure(what, error);
}
