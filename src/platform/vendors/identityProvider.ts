import { buildValues } from '#/platform/device/appInfo';
import { randomId } from '#/platform/device/random';

/**
 * Sign-in with a Google or Apple account. Either gives a token that the identity provider, Firebase
 * Authentication, trades for its own: the one that the service takes.
 */

type Google = typeof import('@react-native-google-signin/google-signin');

let google: Promise<Google> | undefined;

/** Loaded and set up on the first press. The native part is only in builds that have an account. */
async function loadGoogle(): Promise<Google> {
  if (!buildValues.firebaseClientId) throw new Error('This build has no account with Google');
  const loaded = await import('@react-native-google-signin/google-signin');
  loaded.GoogleSignin.configure({ webClientId: buildValues.firebaseClientId });
  return loaded;
}

/** A phone never ends a call over a dead line by itself, and nobody can sign in another way meanwhile. */
const PATIENCE_MS = 30_000;

let idToken: string | null = null;

interface Credential {
  providerId: 'google.com' | 'apple.com';
  id_token: string;
  nonce?: string;
}

async function signInWithCredential(credential: Credential): Promise<void> {
  idToken = null;
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), PATIENCE_MS);
  const answer = await fetch(
    `https://identitytoolkit.googleapis.com/v1/accounts:signInWithIdp?key=${buildValues.firebaseApiKey}`,
    {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({
        postBody: new URLSearchParams({ ...credential }).toString(),
        requestUri: 'http://localhost',
        returnSecureToken: true,
      }),
      signal: limit.signal,
    },
  )
    .then((reply) => reply.json())
    .finally(() => clearTimeout(timer));
  if (!answer.idToken) throw new Error(answer.error?.message ?? 'The account was not accepted');
  idToken = answer.idToken;
}

export async function signInWithGoogle(): Promise<void> {
  let reasons: Record<string, string> = {};
  try {
    google ??= loadGoogle();
    const { GoogleSignin, statusCodes } = await google;
    reasons = {
      [statusCodes.SIGN_IN_CANCELLED]: 'User cancelled the login flow',
      [statusCodes.IN_PROGRESS]: 'Sign in is in progress already',
      [statusCodes.PLAY_SERVICES_NOT_AVAILABLE]: 'Play services not available or outdated',
    };
    // So that people can choose another account than last time.
    await GoogleSignin.signOut().catch(() => console.log('No user to sign out, proceeding with sign-in.'));
    await GoogleSignin.hasPlayServices();
    const { type, data } = await GoogleSignin.signIn();
    if (type === 'cancelled') throw { code: statusCodes.SIGN_IN_CANCELLED };
    if (!data.idToken) throw new Error('Google gave no ID token');
    await signInWithCredential({ providerId: 'google.com', id_token: data.idToken });
  } catch (error) {
    const { code = '' } = error as { code?: string };
    throw new Error(reasons[code] ?? 'Some other error happened', { cause: error });
  }
}

/** Gives the person's name, which Apple tells only the first time; else an empty text. */
export async function signInWithApple(redirectUri: string): Promise<string> {
  if (!buildValues.appleServiceId) throw new Error('This build has no account with Apple');
  const { appleAuthAndroid: apple } = await import('@invertase/react-native-apple-authentication');
  const nonce = randomId();
  apple.configure({
    clientId: buildValues.appleServiceId,
    redirectUri,
    scope: apple.Scope.ALL,
    responseType: apple.ResponseType.ALL,
    nonce,
    state: randomId(),
  });
  const { id_token, user } = await apple.signIn();
  if (!id_token) throw new Error('Apple Sign-In failed - no identify token returned');
  await signInWithCredential({ providerId: 'apple.com', id_token, nonce });
  const names = [user?.name?.firstName ?? '', user?.name?.lastName ?? ''];
  return names.some(Boolean) ? names.join(' ') : '';
}

/** The identity provider's token of whoever signed in there last. */
export const getProviderToken = async (): Promise<string | null> => idToken;

export async function signOutOfProvider(): Promise<void> {
  idToken = null;
}
