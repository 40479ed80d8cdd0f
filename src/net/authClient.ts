import type { AxiosRequestConfig, AxiosResponse } from 'axios';
import { useAuthStore } from '#/stores/useAuthStore';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { requireSameUser, useUserStore } from '#/stores/useUserStore';
import { type ApiResponse, AppRespCode, TokenExpiredError } from './apiResponse';
import { getAuthToken, hasJwtNotExpired } from './authToken';
import { BASE_API_URL, commonHeaders, createClient, postWith, requireSuccess } from './http';
import { openOutOfGemsNotice } from './openOutOfGemsNotice';
import { watchForRefusedSession } from './refusedSession';

/** For calls that need a signed-in user: without a valid session nothing is sent. */
export const authClient = createClient();

/** By request, the user who made it. */
const askers = new WeakMap<object, string | null>();

authClient.interceptors.request.use(async (config) => {
  askers.set(config, useUserStore.getState().userId);
  const token = await getAuthToken();
  if (!token || !hasJwtNotExpired(token)) {
    // While a session is being restored, the restore itself decides about the login screen.
    const { authReady, setLoginModalOpen } = useAuthStore.getState();
    if (authReady) setLoginModalOpen(true);
    throw token
      ? new TokenExpiredError('Authentication has expired')
      : new Error('Authentication is invalid');
  }
  config.headers.set('token', token, false);
  config.headers.set(commonHeaders(), false);
  return config;
});

authClient.interceptors.response.use((response) => {
  const asker = askers.get(response.config);
  if (asker) requireSameUser(asker);
  openNotice(response);
  return requireSuccess(response);
}, watchForRefusedSession);

/** Calls that cost gems. The mini phone's have their notice on its own screen alone. */
const gemCalls = new Set(
  [
    '/chat/send_msg',
    '/chat/story/send_msg',
    '/chat/send_msg_stream',
    '/chat/retell',
    '/chat/retell_stream',
    '/chat/continue_reply',
    '/chat/continue_reply_stream',
    '/chat/reply_msg',
    '/chat/reply_msg_stream',
    '/chat/media/image',
    '/voice/character_speak',
  ].map((path) => BASE_API_URL + path),
);
const imageCall = `${BASE_API_URL}/character/generate_image_v2`;
const giftCall = `${BASE_API_URL}/user/character/relationship/gift/send`;

/** Too few gems or gifts: the chat screens show a notice, and the caller still gets the error. */
function openNotice({ config, data }: AxiosResponse<ApiResponse>): void {
  const url = config.url ?? '';
  const notices = useChatModalStore.getState();
  if (data?.code === AppRespCode.CodeNotEnoughGemsAmount) {
    if (gemCalls.has(url)) openOutOfGemsNotice();
    else if (url === imageCall) notices.setGemNotEnoughModalOpen(true);
  }
  if (data?.code === AppRespCode.CodeNotEnoughThreeLeafClover && url === giftCall) {
    notices.setLuckyEasterEggNotEnoughModalOpen(true);
  }
}

/** Calls an endpoint by its path as the signed-in user; gives the envelope's data. */
export const authPost = postWith(authClient);

/** The whole envelope, for callers that read more than its data. */
export async function postForEnvelope<T>(
  path: string,
  body: unknown,
  options?: AxiosRequestConfig,
): Promise<ApiResponse<T>> {
  return (await authClient.post<ApiResponse<T>>(BASE_API_URL + path, body, options)).data;
}
