import type { InternalAxiosRequestConfig } from 'axios';
import { useTokenStore } from '#/stores/useTokenStore';
import { getAuthToken, hasJwtNotExpired, parseJwtPayload, removeAuthToken, setAuthToken } from './authToken';
import { directClient } from './http';

const NOW = 1_800_000_000;
const tokenWith = (payload: object) => `head.${btoa(JSON.stringify(payload)).replace(/=+$/, '')}.signature`;
const fresh = tokenWith({ exp: NOW + 3600 });
const stored = () => useTokenStore.getState().token;

/** What the service does with the next refreshes. */
let answer: () => Promise<unknown>;
let requests: InternalAxiosRequestConfig[];

beforeEach(() => {
  jest.spyOn(Date, 'now').mockReturnValue(NOW * 1000);
  jest.spyOn(console, 'error').mockImplementation(() => {});
  requests = [];
  answer = async () => ({ code: 0, msg: '', data: { token: fresh } });
  directClient.defaults.adapter = async (config) => {
    requests.push(config);
    return { status: 200, statusText: '', headers: {}, config, data: JSON.stringify(await answer()) };
  };
});

test.each([
  ['299 s left', { exp: NOW + 299 }, true],
  ['300 s left', { exp: NOW + 300 }, false],
  ['none left', { exp: NOW }, false],
  ['no expiry', {}, true],
])('a token with %s', async (_, payload, refreshed) => {
  const token = tokenWith(payload);
  await setAuthToken(token);
  expect(await Promise.all([getAuthToken(), getAuthToken()])).toEqual(
    Array(2).fill(refreshed ? fresh : token),
  );
  expect(stored()).toBe(refreshed ? fresh : token);
  expect(requests.map(({ headers }) => headers.get('token'))).toEqual(refreshed ? [token] : []);
});

test('a failed refresh keeps a token that still works and is tried again', async () => {
  const token = tokenWith({ exp: NOW + 100 });
  await setAuthToken(token);
  for (const failure of [
    () => Promise.reject(new Error('Network')),
    async () => ({ code: 3, msg: 'No', data: null }),
    async () => ({ code: 0, msg: '', data: null }),
  ]) {
    answer = failure;
    expect(await getAuthToken()).toBe(token);
  }
  expect(requests).toHaveLength(3);

  answer = async () => {
    jest.spyOn(Date, 'now').mockReturnValue((NOW + 200) * 1000);
    throw new Error('Too late');
  };
  expect(await getAuthToken()).toBeNull();
  expect(stored()).toBeNull();
});

test.each([
  ['succeeds', async () => ({ code: 0, msg: '', data: { token: fresh } })],
  ['fails', () => Promise.reject(new Error('Network'))],
])('a late refresh that %s changes nothing after a sign-out or a new sign-in', async (_, outcome) => {
  for (const change of [removeAuthToken, () => setAuthToken('another')]) {
    await setAuthToken(tokenWith({ exp: NOW + 100 }));
    answer = async () => {
      await change();
      return outcome();
    };
    const token = await getAuthToken();
    expect(token).toBe(stored());
    expect([null, 'another']).toContain(token);
  }
});

test('reads a payload in base64url and UTF-8, and nothing else', () => {
  const text = JSON.stringify({ name: 'Zoë ÿþ~?', exp: NOW + 1 });
  const payload = Buffer.from(text).toString('base64url');
  expect(payload).toMatch(/[-_]/);
  expect(parseJwtPayload(`x.${payload}.y`)).toEqual(JSON.parse(text));
  expect(() => parseJwtPayload('no dots')).toThrow('Invalid token format');
  expect(hasJwtNotExpired('no dots')).toBe(false);
});
