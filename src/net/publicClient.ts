import { getAuthToken, hasJwtNotExpired } from './authToken';
import { commonHeaders, createClient, postWith, requireSuccess } from './http';
import { watchForRefusedSession } from './refusedSession';

/** For calls that also work without a user. A valid session goes along, so that answers can be personal. */
export const publicClient = createClient();

publicClient.interceptors.request.use(async (config) => {
  const token = await getAuthToken();
  if (token && hasJwtNotExpired(token)) config.headers.set('token', token, false);
  config.headers.set(commonHeaders(), false);
  return config;
});

publicClient.interceptors.response.use(requireSuccess, watchForRefusedSession);

/** Calls an endpoint by its path; gives the envelope's data. */
export const publicPost = postWith(publicClient);
