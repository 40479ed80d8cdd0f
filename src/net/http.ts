import axios, { type AxiosInstance, type AxiosRequestConfig, type AxiosResponse } from 'axios';
import { serviceOrigin } from '#/platform/device/serviceOrigin';
import { type ApiResponse, ApiResponseError, hideFromLogs } from './apiResponse';
import { APP_VERSION, getDownloadChannel } from './buildChannel';
import { parseJson } from './parseJson';

/** Every endpoint's address is this and the endpoint's path. */
export const BASE_API_URL = `${serviceOrigin}/api/v1`;

/** What the service is told about the app with every request. */
export const commonHeaders = () => ({
  Platform: 'android',
  'X-App-Version': APP_VERSION,
  'X-Download-Channel': getDownloadChannel(),
});

/** A phone never ends a call over a dead line by itself. */
const PATIENCE = 30_000;

/** For calls whose answer is written, drawn or recorded first. */
export const whileMaking = { timeout: 120_000 };

/** An HTTP client that reads the service's JSON and knows nothing of sessions. */
export function createClient(): AxiosInstance {
  // The service uses no cookies. Looking for one would hold every request back until the screen is drawn.
  const client = axios.create({
    timeout: PATIENCE,
    transformResponse: [readBody],
    withXSRFToken: false,
    // A crash report asks a failure for its JSON, which holds the whole request.
    redact: ['headers', 'data'],
  });
  client.interceptors.response.use(undefined, (error) => {
    throw hideFromLogs(error, 'config', 'request', 'response');
  });
  return client;
}

function readBody(body: unknown): unknown {
  if (typeof body !== 'string') return body;
  try {
    return parseJson(body);
  } catch {
    // Not from the service itself: a proxy's error page, or nothing.
    return body;
  }
}

/** For the few calls that come before or beside a session: sign-in and the refresh of a token. */
export const directClient = createClient();

/** A reply counts as a success only with the envelope's code 0. */
export function requireSuccess<T>(response: AxiosResponse<ApiResponse<T>>): AxiosResponse<ApiResponse<T>> {
  if (response.data?.code === 0) return response;
  throw new ApiResponseError(response.data?.msg, response);
}

/** Calls an endpoint by its path; gives the envelope's data, null without any. */
export const postWith =
  (client: AxiosInstance) =>
  async <T>(path: string, body?: unknown, options?: AxiosRequestConfig): Promise<T | null> => {
    const response = await client.post<ApiResponse<T>>(BASE_API_URL + path, body, options);
    return response.data.data ?? null;
  };
