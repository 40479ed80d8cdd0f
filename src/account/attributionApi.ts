import { authPost } from '#/net/authClient';
import { getSocialAnonymousId } from '#/platform/vendors/attribution';

/**
 * The ids of this installation at the services that count what advertisements bring, told to our service
 * together with the signed-in user.
 */
export const facebookBindDeviceId = (anon_id: string) =>
  authPost('/subscription/facebook/set_anon', { anon_id }, { timeout: 15_000 });

export const appsflyerBindDeviceId = (appsflyer_id: string) =>
  authPost('/subscription/appfly/set_id', { appsflyer_id });

/** Done at once where the social network gives no id. */
export async function bindFacebookAnonymousDeviceId(): Promise<void> {
  const id = await getSocialAnonymousId();
  if (id) await facebookBindDeviceId(id);
}
