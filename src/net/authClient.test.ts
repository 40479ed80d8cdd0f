import { inspect } from 'node:util';
import { type AxiosAdapter, AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { useAuthStore } from '#/stores/useAuthStore';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useTokenStore } from '#/stores/useTokenStore';
import { useUserStore } from '#/stores/useUserStore';
import { ApiResponseError, TokenExpiredError } from './apiResponse';
import { authClient } from './authClient';
import { BASE_API_URL } from './http';
import { publicClient } from './publicClient';

const inSeconds = (seconds: number) => Math.floor(Date.now() / 1000) + seconds;
const tokenUntil = (exp: number) => `head.${btoa(JSON.stringify({ exp }))}.signature`;
const registered = (daysAgo: number) => String(BigInt(Date.now() - daysAgo * 86_400_000) * 1_000_000n);

let sent: InternalAxiosRequestConfig[];

/** Every request is answered with this body. */
function answerWith(body: unknown): void {
  const adapter = async (config: InternalAxiosRequestConfig) => {
    sent.push(config);
    return { status: 200, statusText: '', headers: {}, config, data: JSON.stringify(body) };
  };
  authClient.defaults.adapter = adapter;
  publicClient.defaults.adapter = adapter;
}

beforeEach(() => {
  sent = [];
  useAuthStore.setState({ authReady: true, loginModalOpen: false });
  useTokenStore.setState({ token: tokenUntil(inSeconds(3600)) });
  useChatModalStore.setState({
    gemNotEnoughModalOpen: false,
    newUserGemNotEnoughModalOpen: false,
    luckyEasterEggNotEnoughModalOpen: false,
  });
  answerWith({ code: 0, msg: '', data: null });
  jest.spyOn(console, 'error').mockImplementation(() => {});
});

test('a call carries the session and the common headers, and its own headers win', async () => {
  const { data } = await authClient.post(
    `${BASE_API_URL}/x`,
    { a: 1 },
    { headers: { Platform: 'other', More: '1' } },
  );
  expect(data).toEqual({ code: 0, msg: '', data: null });
  expect(sent[0]?.headers.toJSON()).toMatchObject({
    token: useTokenStore.getState().token,
    Platform: 'other',
    More: '1',
    'X-App-Version': expect.any(String),
    'X-Download-Channel': 'GooglePlay',
  });
});

test.each([
  ['expired', tokenUntil(inSeconds(-10)), new TokenExpiredError('Authentication has expired')],
  ['unreadable', 'no dots', new TokenExpiredError('Authentication has expired')],
  ['missing', null, new Error('Authentication is invalid')],
])('with a token that is %s, only public calls are sent, without it', async (_, token, refusal) => {
  useTokenStore.setState({ token });
  useAuthStore.setState({ authReady: false });
  await expect(authClient.post('/x')).rejects.toEqual(refusal);
  expect(useAuthStore.getState().loginModalOpen).toBe(false);

  useAuthStore.setState({ authReady: true });
  await expect(authClient.post('/x')).rejects.toThrow(refusal.constructor as typeof Error);
  expect(useAuthStore.getState().loginModalOpen).toBe(true);
  expect(sent).toHaveLength(0);

  await publicClient.post('/x');
  expect(sent[0]?.headers.has('token')).toBe(false);
  expect(sent[0]?.headers.get('Platform')).toBe('android');
});

test('an answer that comes after its user has gone reaches nobody', async () => {
  useUserStore.setState({ userId: '1' });
  const { adapter } = authClient.defaults;
  authClient.defaults.adapter = (config) => {
    useUserStore.setState({ userId: '2' });
    return (adapter as AxiosAdapter)(config);
  };
  await expect(authClient.post('/x')).rejects.toThrow('The user who asked has gone');
});

test('a failure can be logged without the session that its request carried', async () => {
  const { token } = useTokenStore.getState();
  answerWith({ code: 3, msg: '', data: null });
  const refused = await authClient.post('/x').catch((error) => error);
  authClient.defaults.adapter = async (config) => {
    throw new AxiosError('Network Error', undefined, config);
  };
  const unanswered = await authClient.post('/x', { said: 'A secret' }).catch((error) => error);
  for (const error of [refused, unanswered]) {
    expect((error.config ?? error.response.config).headers.token).toBe(token);
    for (const logged of [inspect(error, { depth: 10 }), JSON.stringify(error)]) {
      expect(logged).not.toContain(token);
      expect(logged).not.toContain('A secret');
    }
  }
});

test.each([
  [{ code: 3, msg: '', data: null }, 'Unknown error'],
  [{ code: '0', msg: 'Text', data: null }, 'Text'],
  ['<html>', 'Unknown error'],
])('the reply %j is a failure', async (body, message) => {
  answerWith(body);
  for (const client of [authClient, publicClient]) {
    const error = await client.post('/x').catch((reason) => reason);
    expect(error).toBeInstanceOf(ApiResponseError);
    expect(String(error)).toBe(`Error: ${message}`);
    expect(error.response.data).toEqual(body);
  }
});

test.each([
  [6, '/chat/send_msg', 2, 'newUserGemNotEnoughModalOpen'],
  [6, '/chat/send_msg', 4, 'gemNotEnoughModalOpen'],
  [6, '/voice/character_speak', 2, 'newUserGemNotEnoughModalOpen'],
  [6, '/character/generate_image_v2', 2, 'gemNotEnoughModalOpen'],
  [6, '/gift/other', 4, undefined],
  [16, '/user/character/relationship/gift/send', 4, 'luckyEasterEggNotEnoughModalOpen'],
  [16, '/chat/send_msg', 4, undefined],
])('code %i on %s, %i days after registration, opens %s', async (code, path, days, notice) => {
  useUserStore.setState({ userId: registered(days) });
  answerWith({ code, msg: 'Too few', data: null });
  const openNotices = () =>
    Object.entries(useChatModalStore.getState()).flatMap(([name, open]) => (open === true ? [name] : []));

  await expect(publicClient.post(BASE_API_URL + path)).rejects.toThrow('Too few');
  expect(openNotices()).toEqual([]);
  await expect(authClient.post(BASE_API_URL + path)).rejects.toThrow('Too few');
  expect(openNotices()).toEqual(notice ? [notice] : []);
});
