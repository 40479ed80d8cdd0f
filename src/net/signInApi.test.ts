/*
 * Checks the sign-in calls from the headers they send to the way their replies are read. `install`
 * loads the modules afresh for one app id and puts an adapter under the client that records
 * headers and gives a fixed reply, so nothing reaches a network. The seal is then opened with the
 * key of the expected channel, and tables of replies show which ones count as a sign-in.
 */
import { createDecipheriv } from 'node:crypto';

/**
 * Each is 16 characters long, as AES-128 needs a key of 16 bytes.
 */
const keys = { GooglePlay: 'google play key.', APK: 'sideloading key.', RuStore: 'the rustore key.' };
const DEVICE = 'device-id-of-16c';

/** The app as the package with this id runs it; the service gives one answer. */
function install(appId: string, answer: unknown = { code: 0, msg: 'success', data: null }) {
  // The order matters: modules loaded before would keep the earlier app's values, and `doMock`
  // acts only on what is required after it.
  jest.resetModules();
  const deviceIdKeys = Object.fromEntries(Object.entries(keys).map(([name, key]) => [name, btoa(key)]));
  jest.doMock('#/platform/device/appInfo', () => ({
    appId,
    buildValues: { appVersion: '1.2.3', deviceIdKeys },
  }));
  jest.doMock('#/platform/device/deviceInfo', () => ({ getDeviceId: () => DEVICE }));
  const { directClient } = require('./http') as typeof import('./http');
  const sent: Record<string, string>[] = [];
  directClient.defaults.adapter = async (config) => {
    sent.push(config.headers.toJSON() as Record<string, string>);
    return { status: 200, statusText: '', headers: {}, config, data: JSON.stringify(answer) };
  };
  // Required from the same fresh registry as `http`, so it uses the client whose adapter was just
  // replaced.
  return { sent, api: require('./signInApi') as typeof import('./signInApi') };
}

function openSeal(header: string, key: string): string {
  const sealed = Buffer.from(header, 'base64');
  // The seal is a nonce of 12 bytes, the encrypted id and a tag of 16; `final` throws if the key
  // or the tag doesn't fit.
  const cipher = createDecipheriv('aes-128-gcm', Buffer.from(key), sealed.subarray(0, 12));
  cipher.setAuthTag(sealed.subarray(-16));
  return cipher.update(sealed.subarray(12, -16), undefined, 'utf8') + cipher.final('utf8');
}

test.each([
  ['com.wexlyvarnok.app', 'RuStore'],
  ['ai.orvanthe.wexly', 'APK'],
  ['com.wexlyrondo.app', 'GooglePlay'],
  ['some.other.app', 'GooglePlay'],
] as const)('%s signs in as %s, with a fresh seal under its key', async (appId, channel) => {
  const { sent, api } = install(appId);
  await api.sendEmailCode('a@b.c');
  await api.sendEmailCode('a@b.c');
  const [first, second] = sent.map((headers) => headers['X-Client-ID']!);
  // 12 + 16 + 16 bytes make 44, which Base64 writes as 60 characters.
  expect(first).toHaveLength(60);
  expect(first).not.toBe(second);
  for (const seal of [first!, second!]) expect(openSeal(seal, keys[channel])).toBe(DEVICE);
  expect(sent[0]).toMatchObject({ 'X-Download-Channel': channel, 'X-App-Version': '1.2.3' });
});

test('a refused code request fails with what the service says', async () => {
  const { api } = install('', { code: 2, msg: 'Too many codes', data: null });
  await expect(api.sendEmailCode('a@b.c')).rejects.toThrow('Too many codes');
});

const record = { token: 'a.b.c', is_new_user: true };
const success = { code: 0, msg: 'success' };

test.each([
  [{ ...success, data: record }, undefined],
  [{ ...success, ...record }, undefined],
  [{ code: 2, msg: 'Wrong code', data: null }, 'Wrong code'],
  [{ ...success, data: { is_new_user: true } }, 'Failed to login with email'],
  [{ ...success, data: { token: '' } }, 'Failed to login with email'],
  ['', 'Failed to login with email'],
])('the sign-in reply %j', async (reply, failure) => {
  const { api } = install('', reply);
  const result = api.loginEmail('a@b.c', '123456', 'en', 'avatar.png');
  // Only a partial match, since a record at the top level comes back with the reply's `code` and
  // `msg` around it.
  if (failure) await expect(result).rejects.toThrow(failure);
  else expect(await result).toMatchObject(record);
});

// Here the code is looked at first, so the first reply fails although it carries a token.
test.each([
  [{ code: 5, msg: '', data: record }, 'Login failed'],
  [{ code: 5, msg: 'Locked', data: null }, 'Locked'],
  [{ ...success, data: null }, 'Failed to login with password - no data in response'],
])('the password reply %j fails', async (reply, failure) => {
  await expect(install('', reply).api.loginPassword({ name: 'a', password: 'b' })).rejects.toThrow(failure);
});
