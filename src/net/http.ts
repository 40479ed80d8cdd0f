import axios, {
  type AxiosAdapter,
  type AxiosInstance,
  type AxiosRequestConfig,
  type AxiosResponse,
} from 'axios';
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

/** For calls whose answer is written, drawn, recorded, translated or looked for in a picture first. */
export const whileMaking = { timeout: 120_000 };

/** For those that wait for a video. One may take minutes. */
export const whileFilming = { timeout: 600_000 };

/** A slow line may take its time, a dead one not. */
const STANDSTILL = 120_000;

/** Sends a file: `send` tells whenever something has moved, and is ended once nothing does. */
export async function untilStandstill<T>(
  send: (signal: AbortSignal, onMove: () => void) => Promise<T>,
): Promise<T> {
  const standstill = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const onMove = () => {
    clearTimeout(timer);
    timer = setTimeout(() => standstill.abort(), STANDSTILL);
  };
  onMove();
  try {
    return await send(standstill.signal, onMove);
  } finally {
    clearTimeout(timer);
  }
}

/** A form may hold files. */
const adapter: AxiosAdapter = (config) => {
  const send = axios.getAdapter(axios.defaults.adapter, config);
  if (!(config.data instanceof FormData)) return send(config);
  return untilStandstill((signal, onUploadProgress) =>
    send(Object.assign(config, { timeout: 0, signal, onUploadProgress })),
  );
};

/** An HTTP client that reads the service's JSON and knows nothing of sessions. */
export function createClient(): AxiosInstance {
  // The service uses no cookies. Looking for one would hold every request back until the screen is drawn.
  const client = axios.create({
    adapter,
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
