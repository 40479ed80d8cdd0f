const mockGoogle = {
  configure: jest.fn(),
  signOut: jest.fn(),
  hasPlayServices: jest.fn(),
  signIn: jest.fn(),
};
const mockApple = {
  configure: jest.fn(),
  signIn: jest.fn(),
  Scope: { ALL: 'ALL' },
  ResponseType: { ALL: 'ALL' },
};
const mockValues = { firebaseApiKey: 'key', firebaseClientId: 'client', appleServiceId: 'service' };

jest.mock('#/platform/device/appInfo', () => ({ buildValues: mockValues }));
jest.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: mockGoogle,
  statusCodes: { SIGN_IN_CANCELLED: '12501', IN_PROGRESS: 'busy', PLAY_SERVICES_NOT_AVAILABLE: 'old' },
}));
jest.mock('@invertase/react-native-apple-authentication', () => ({ appleAuthAndroid: mockApple }));

// With its ending: tests otherwise get the browser's twin.
const provider: typeof import('./identityProvider') = jest.requireActual('./identityProvider.ts');

const fetched = jest.fn();

beforeEach(() => {
  global.fetch = fetched.mockReset().mockResolvedValue({ json: async () => ({ idToken: 'provider token' }) });
  jest.spyOn(console, 'log').mockImplementation();
  mockGoogle.signOut.mockRejectedValue(new Error('Nobody signed in'));
  mockGoogle.hasPlayServices.mockResolvedValue(true);
  mockGoogle.signIn.mockResolvedValue({ type: 'success', data: { idToken: 'google token' } });
});

/** What the provider was told of an account. */
const credential = () =>
  Object.fromEntries(new URLSearchParams(JSON.parse(fetched.mock.calls[0][1].body).postBody));

test("Google's token is traded for the provider's, until the user signs out", async () => {
  await provider.signInWithGoogle();
  expect(credential()).toEqual({ providerId: 'google.com', id_token: 'google token' });
  expect(await provider.getProviderToken()).toBe('provider token');
  await provider.signOutOfProvider();
  expect(await provider.getProviderToken()).toBeNull();
});

test.each([
  [{ type: 'cancelled', data: null }, 'User cancelled the login flow'],
  [{ code: 'busy' }, 'Sign in is in progress already'],
  [{ code: 'old' }, 'Play services not available or outdated'],
  [{ code: 'other' }, 'Some other error happened'],
  [{ type: 'success', data: { idToken: null } }, 'Some other error happened'],
])('Google answers %j', async (answer, message) => {
  if ('code' in answer) mockGoogle.signIn.mockRejectedValue(answer);
  else mockGoogle.signIn.mockResolvedValue(answer);
  await expect(provider.signInWithGoogle()).rejects.toThrow(message);
});

test.each([
  [{ name: { firstName: 'Ada', lastName: 'Byron' } }, 'Ada Byron'],
  [{ name: { firstName: '', lastName: '' } }, ''],
  [undefined, ''],
])('Apple tells of the user %j', async (user, name) => {
  mockApple.signIn.mockResolvedValue({ id_token: 'apple token', user });
  expect(await provider.signInWithApple('https://service.test/callback')).toBe(name);
  const { nonce } = mockApple.configure.mock.lastCall[0];
  expect(credential()).toEqual({ providerId: 'apple.com', id_token: 'apple token', nonce });
});

test('an account that the provider refuses is not signed in', async () => {
  fetched.mockResolvedValue({ json: async () => ({ error: { message: 'USER_DISABLED' } }) });
  mockApple.signIn.mockResolvedValue({ id_token: 'apple token' });
  await expect(provider.signInWithApple('')).rejects.toThrow('USER_DISABLED');
  expect(await provider.getProviderToken()).toBeNull();
});

test('a line that is dead holds nobody back from signing in another way', async () => {
  jest.useFakeTimers();
  fetched.mockImplementation(
    (_, { signal }) =>
      new Promise((_, reject) => {
        signal.addEventListener('abort', () => reject(new Error('Ended')));
      }),
  );
  const attempt = expect(provider.signInWithGoogle()).rejects.toThrow('Some other error happened');
  await jest.advanceTimersByTimeAsync(60_000);
  await attempt;
});
