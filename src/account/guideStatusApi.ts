import { authPost } from '#/net/authClient';
import type { GuideKey, GuideStatus } from './guideStatus';

/** The given flags of the signed-in user, or all of them. */
export async function getGuideStatus(keys?: GuideKey[]): Promise<GuideStatus> {
  return (await authPost<GuideStatus>('/user/guide_status', keys?.length ? { keys } : {})) ?? {};
}

export const updateGuideStatus = (patch: GuideStatus) =>
  authPost('/user/guide_status/update', { guide_status: patch });
