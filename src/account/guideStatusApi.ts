import { isRecord } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { authRead } from '#/net/reads';
import type { GuideKey, GuideStatus } from './guideStatus';

/** Signing in and the app's start wait for these answers. */
const limit = { timeout: 15_000 };

/** The given flags of the signed-in user, or all of them. */
export async function getGuideStatus(keys?: GuideKey[]): Promise<GuideStatus> {
  const status = await authRead<GuideStatus>('/user/guide_status', keys?.length ? { keys } : {}, limit);
  return isRecord(status) ? status : {};
}

export const updateGuideStatus = (patch: GuideStatus) =>
  authPost('/user/guide_status/update', { guide_status: patch }, limit);
