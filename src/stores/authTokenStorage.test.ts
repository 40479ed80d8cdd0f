const mockSecure = { values: new Map<string, string>(), failing: false, reads: 0 };

jest.mock('#/platform/storage/secureStore', () => {
  const answer = async <T>(work: () => T) => {
    if (mockSecure.failing) throw new Error('Locked');
    return work();
  };
  return {
    secureStore: {
      get: (key: string) => {
        mockSecure.reads += 1;
        return answer(() => mockSecure.values.get(key) ?? null);
      },
      set: (key: string, value: string) => answer(() => void mockSecure.values.set(key, value)),
      remove: (key: string) => answer(() => void mockSecure.values.delete(key)),
    },
  };
});

const KEY = 'token-storage';

/** The app as it is after a start: what the device keeps stays, memory is empty. */
function start() {
  jest.resetModules();
  const storage = require('./authTokenStorage') as typeof import('./authTokenStorage');
  const { keyValueStore } =
    require('#/platform/storage/keyValueStore') as typeof import('#/platform/storage/keyValueStore');
  return { read: storage.readPersistedAuthToken, write: storage.writePersistedAuthToken, keyValueStore };
}

beforeEach(() => {
  start().keyValueStore.clear();
  Object.assign(mockSecure, { values: new Map(), failing: false, reads: 0 });
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});

test('a session survives a restart in secure storage alone', async () => {
  const first = start();
  await first.write('a.b.c');
  expect(first.keyValueStore.getAllKeys()).toEqual([]);

  const second = start();
  expect(await Promise.all([second.read(), second.read()])).toEqual(['a.b.c', 'a.b.c']);
  expect(mockSecure.reads).toBe(1);

  await second.write(null);
  expect(await second.read()).toBeNull();
  expect(await start().read()).toBeNull();
});

test.each([
  ['{"state":{"token":"old"},"version":0}', 'old'],
  ['{"token":"old"}', 'old'],
  ['{"other":1}', '{"other":1}'],
  ['bare.to.ken', 'bare.to.ken'],
])('reads the older form %s', async (stored, token) => {
  mockSecure.values.set(KEY, stored);
  expect(await start().read()).toBe(token);
});

test('a plain copy of an older install moves to secure storage, and stays while it cannot', async () => {
  mockSecure.values.set(KEY, 'older');
  start().keyValueStore.set(KEY, 'plain');
  mockSecure.failing = true;
  expect(await start().read()).toBe('plain');

  mockSecure.failing = false;
  const { read, keyValueStore } = start();
  expect(await read()).toBe('plain');
  expect(keyValueStore.getString(KEY)).toBeUndefined();
  expect(mockSecure.values.get(KEY)).toBe('plain');
});

test('a sign-out whose delete fails holds after a restart, until the next sign-in', async () => {
  const first = start();
  await first.write('a.b.c');
  mockSecure.failing = true;
  await expect(first.write(null)).rejects.toThrow('Locked');
  expect(await first.read()).toBeNull();
  expect(await start().read()).toBeNull();

  mockSecure.failing = false;
  const third = start();
  expect(await third.read()).toBeNull();
  expect(mockSecure.values.size).toBe(0);
  await third.write('d.e.f');
  expect(await start().read()).toBe('d.e.f');
});

test('a failed read is tried again, and never undoes a sign-in', async () => {
  mockSecure.values.set(KEY, 'old');
  mockSecure.failing = true;
  const { read, write } = start();
  await expect(read()).rejects.toThrow('Locked');
  mockSecure.failing = false;

  const reading = read();
  await write('new');
  expect(await reading).toBe('new');
  expect(await start().read()).toBe('new');
});
