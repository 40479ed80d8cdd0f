import { runShared } from '#/lib/runShared';
import { readPersistedAuthToken, writePersistedAuthToken } from '#/stores/authTokenStorage';
import { useTokenStore } from '#/stores/useTokenStore';
import type { ApiResponse } from './apiResponse';
import { BASE_API_URL, commonHeaders, directClient, requireSuccess } from './http';
import { logFailure } from './logFailure';

/** A token with less life than this, in seconds, is traded for a new one before it is used. */
const REFRESH_BEFORE = 300;
/** Every call waits for the refresh, so it alone gives up, after this many milliseconds. */
const REFRESH_TIMEOUT = 15_000;

const now = () => Math.floor(Date.now() / 1000);

/** What a token says about itself. The device does not check the signature; the service does. */
export function parseJwtPayload(token: string): { exp?: number } {
  try {
    const base64 = token.split('.')[1]!.replace(/-/g, '+').replace(/_/g, '/');
    const bytes = Uint8Array.from(atob(base64), (char) => char.charCodeAt(0));
    return JSON.parse(new TextDecoder().decode(bytes));
  } catch (error) {
    logFailure('Error parsing JWT payload:', error);
    throw new Error('Invalid token format');
  }
}

export function hasJwtNotExpired(token: string): boolean {
  try {
    const { exp } = parseJwtPayload(token);
    return !exp || now() < exp;
  } catch (error) {
    logFailure('Error checking token expiration:', error);
    return false;
  }
}

/** An expired token does not count: the service takes none in trade. */
function isExpiringSoon(token: string): boolean {
  try {
    const { exp } = parseJwtPayload(token);
    if (!exp) return true;
    const left = exp - now();
    return left > 0 && left < REFRESH_BEFORE;
  } catch (error) {
    logFailure('Error checking if token is expiring soon:', error);
    return false;
  }
}

export async function setAuthToken(token: string): Promise<void> {
  try {
    await writePersistedAuthToken(token);
  } catch (error) {
    logFailure('Error saving token:', error);
  }
}

export async function removeAuthToken(): Promise<void> {
  try {
    await writePersistedAuthToken(null);
  } catch (error) {
    logFailure('Error removing token:', error);
  }
}

/** Asks the service for a new token in trade for one that is still valid. */
export async function getNewToken(token = useTokenStore.getState().token): Promise<string> {
  const response = await directClient.post<ApiResponse<{ token: string }>>(
    `${BASE_API_URL}/auth/refresh_token`,
    {},
    {
      headers: { token, ...commonHeaders() },
      timeout: REFRESH_TIMEOUT,
    },
  );
  const { data } = requireSuccess(response).data;
  if (!data) throw new Error('No token data');
  return data.token;
}

async function refresh(token: string): Promise<string | null> {
  // While the request ran, the user may have signed out or in again: then its answer is void.
  const isStillStored = () => useTokenStore.getState().token === token;
  try {
    const newToken = await getNewToken(token);
    if (!newToken) throw new Error('No refresh token data');
    if (isStillStored()) await setAuthToken(newToken);
  } catch (error) {
    logFailure('Failed to refresh token:', error);
    if (!hasJwtNotExpired(token) && isStillStored()) await removeAuthToken();
  }
  return readPersistedAuthToken();
}

/** The session token, renewed first when it is about to expire; null without one. Never fails. */
export async function getAuthToken(): Promise<string | null> {
  try {
    const token = await readPersistedAuthToken();
    if (!token || !isExpiringSoon(token)) return token;
    return await runShared('session token', () => refresh(token));
  } catch (error) {
    logFailure('Error retrieving token:', error);
    return null;
  }
}
