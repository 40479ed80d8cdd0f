import { renderHook } from '@testing-library/react';
import { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { i18n } from '#/i18n/i18n';
import { authClient } from '#/net/authClient';
import { directClient } from '#/net/http';
import { useAuthStore } from '#/stores/useAuthStore';
import { useTokenStore } from '#/stores/useTokenStore';
import { useUserStore } from '#/stores/useUserStore';
import { LinkAccountModalStore } from './LinkAccountModalStore';
import { useUserAction } from './useUserAction';

const { login, logout, restoreSession, updateUserInfo } = renderHook(useUserAction).result.current;

const tokenFor = (seconds: number) =>
  `head.${btoa(JSON.stringify({ exp: Math.floor(Date.now() / 1000) + seconds }))}.signature`;
const success = (data: unknown) => ({ status: 200, data: { code: 0, msg: 'success', data } });

type Answer = { status: number; data?: unknown } | 'none';

let answers: Record<string, Answer>;
let sent: Record<string, unknown>;

/** Answers by path as the service would; what a test does not mention succeeds. */
const adapter = async (config: InternalAxiosRequestConfig) => {
  const path = config.url!.split('/api/v1')[1]!;
  sent[path] = JSON.parse(config.data ?? 'null');
  const answer = answers[path] ?? success({});
  if (answer === 'none') throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
  const response = { statusText: '', headers: {}, config, status: answer.status, data: answer.data };
  if (answer.status !== 200) throw new AxiosError('Failed', undefined, config, null, response);
  return { ...response, data: JSON.stringify(answer.data) };
};
authClient.defaults.adapter = adapter;
directClient.defaults.adapter = adapter;

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  sent = {};
  answers = {
    '/user/info': success({ user_id: '7', nickname: 'Ada', language_code: 'ja' }),
    '/login/firebase': success({ token: tokenFor(3600), is_new_user: true, linked_accounts: ['one'] }),
  };
  useAuthStore.setState({ authReady: false, loginModalOpen: false, pushToken: '' });
  useTokenStore.setState({ token: tokenFor(3600) });
  useUserStore.getState().setUser({ user_id: '7', nickname: 'Former', language_code: 'de' });
  LinkAccountModalStore.setState({ open: false });
  i18n.changeLanguage('en');
});

const state = () => ({
  token: !!useTokenStore.getState().token,
  user: useUserStore.getState().nickname,
  loginOpen: useAuthStore.getState().loginModalOpen,
  ready: useAuthStore.getState().authReady,
  language: i18n.language,
});

test('a session is restored with the user as the service knows them now', async () => {
  expect(await restoreSession()).toBe(true);
  expect(state()).toEqual({ token: true, user: 'Ada', loginOpen: false, ready: true, language: 'ja' });
});

test.each<[string, Answer]>([
  ['nothing', 'none'],
  ['HTTP 503', { status: 503 }],
  ['an internal error', { status: 200, data: { code: 3, msg: 'Busy', data: null } }],
  ["another network's sign-in page", { status: 200, data: '<html>' }],
])('%s in answer to the restore signs nobody out', async (_, answer) => {
  answers['/user/info'] = answer;
  expect(await restoreSession()).toBe(true);
  expect(state()).toEqual({ token: true, user: 'Former', loginOpen: false, ready: true, language: 'de' });

  useUserStore.getState().setUser(null);
  expect(await restoreSession()).toBe(false);
  expect(state()).toMatchObject({ token: true, loginOpen: true, ready: true });
});

test.each<[string, Answer, string]>([
  ['HTTP 401', { status: 401 }, tokenFor(3600)],
  ['a refusal', { status: 200, data: { code: 2, msg: 'Banned', data: null } }, tokenFor(3600)],
  ['no user', success(null), tokenFor(3600)],
  ['an expired token', success({ user_id: '7' }), tokenFor(-10)],
])('%s ends the session', async (_, answer, token) => {
  answers['/user/info'] = answer;
  useTokenStore.setState({ token });
  expect(await restoreSession()).toBe(false);
  expect(state()).toMatchObject({ token: false, user: null, loginOpen: true, ready: true });
});

test('a late answer does not bring back what the user was before a newer one', async () => {
  let release = () => {};
  authClient.defaults.adapter = async (config) => {
    await new Promise<void>((resolve) => {
      release = resolve;
    });
    return {
      ...(await adapter(config)),
      data: JSON.stringify(success({ user_id: '7', nickname: 'Old' }).data),
    };
  };
  const late = updateUserInfo();
  await new Promise((resolve) => setTimeout(resolve));
  authClient.defaults.adapter = adapter;
  await updateUserInfo();
  release();
  await late;
  expect(state().user).toBe('Ada');
});

test('Apple tells the name of a new user, and the push token is told for whoever signs in', async () => {
  useAuthStore.setState({ pushToken: 'push' });
  answers['/user/push_token/save'] = 'none';
  expect(await login('apple')).toBe(true);
  expect(sent['/login/firebase']).toMatchObject({ nickname: 'Robin Reed', lang_code: 'en' });
  expect(sent['/user/push_token/save']).toMatchObject({ token: 'push', platform: 'android' });
  expect(state()).toMatchObject({ token: true, user: 'Ada', language: 'ja' });
  expect(LinkAccountModalStore.getState().open).toBe(false);

  await login('google');
  expect(sent['/login/firebase']).not.toHaveProperty('nickname');
});

test('a sign-in that fails half-way leaves nobody signed in, but still tells of a second account', async () => {
  answers['/login/firebase'] = success({ token: tokenFor(3600), linked_accounts: ['one', 'two'] });
  answers['/user/info'] = { status: 200, data: { code: 2, msg: 'Banned', data: null } };
  await expect(login('google')).rejects.toThrow('Banned');
  expect(state()).toMatchObject({ token: false, user: null });
  expect(LinkAccountModalStore.getState().open).toBe(true);
});

test('a mistyped code takes nothing from whoever was asked to sign in again', async () => {
  answers['/login/email'] = { status: 200, data: { code: 2, msg: 'Invalid code', data: null } };
  await expect(login('email', { email: 'ada@wexly.test', code: 'wrong!' })).rejects.toThrow('Invalid code');
  expect(state()).toMatchObject({ token: false, user: 'Former' });
});

test.each(['none', success(null)])('signing out works with and without the service (%#)', async (answer) => {
  useAuthStore.setState({ isPushTokenStray: false });
  answers['/user/logout'] = answer as Answer;
  await logout();
  expect(state()).toMatchObject({ token: false, user: null, loginOpen: true });
  expect(useAuthStore.getState().isPushTokenStray).toBe(answer === 'none');
});
