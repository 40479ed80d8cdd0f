import './requestCache';
import { i18n } from '#/i18n/i18n';
import { normalizeLanguageCode } from '#/i18n/languages';
import { isRefusal } from '#/net/apiResponse';
import { getAuthToken, removeAuthToken, setAuthToken } from '#/net/authToken';
import { BASE_API_URL } from '#/net/http';
import { logFailure } from '#/net/logFailure';
import { type LoginRecord, loginEmail, loginFirebase } from '#/net/signInApi';
import { getUser, logoutPushToken } from '#/net/userApi';
import {
  getProviderToken,
  signInWithApple,
  signInWithGoogle,
  signOutOfProvider,
} from '#/platform/vendors/identityProvider';
import { useAuthStore } from '#/stores/useAuthStore';
import { forgetOwner } from '#/stores/userData';
import { useUserStore } from '#/stores/useUserStore';
import { applyUser } from './applyUser';
import { bindFacebookAnonymousDeviceId } from './attributionApi';
import { getUserAvatar } from './getUserAvatar';
import { LinkAccountModalStore } from './LinkAccountModalStore';
import { tellPushToken } from './tellPushToken';
import { useGuideStatusStore } from './useGuideStatusStore';

export type SignInMethod = 'google' | 'apple' | 'email';

export interface SignInArguments {
  /** Both are needed for "email", and for nothing else. */
  email?: string;
  code?: string;
  lang_code?: string;
}

const setUser = useUserStore.getState().setUser;

/** The identity provider's token of whoever just signed in there. */
export async function getIdToken(): Promise<string> {
  const token = await getProviderToken();
  if (!token) throw new Error('Failed to get id_token');
  return token;
}

/** The first half of a sign-in: who it is, and a session for them. */
export async function getTokenWithFirebaseMethod(
  method: SignInMethod,
  { email, code, lang_code = 'en' }: SignInArguments = {},
): Promise<LoginRecord> {
  const avatar = getUserAvatar();
  switch (method) {
    case 'apple': {
      const nickname = await signInWithApple(`${BASE_API_URL}/auth/apple/callback`);
      return loginFirebase({ ticket: await getIdToken(), ...(nickname && { nickname }), avatar, lang_code });
    }
    case 'google':
      await signInWithGoogle();
      return loginFirebase({ ticket: await getIdToken(), avatar, lang_code });
    case 'email':
      if (!email || !code) throw new Error('Email and code are required');
      return loginEmail(email, code, lang_code, avatar);
    default:
      throw new Error('Invalid login method');
  }
}

/** Gives whether this sign-in created the account. On a failure there is no session. */
export async function login(method: SignInMethod, given?: SignInArguments): Promise<boolean> {
  let session: LoginRecord | undefined;
  try {
    session = await getTokenWithFirebaseMethod(method, { ...given, lang_code: i18n.language || 'en' });
    if ((session.linked_accounts?.length ?? 0) > 1) LinkAccountModalStore.getState().setOpen(true);
    await setAuthToken(session.token);
    tellPushToken();
    await applyUser(await getUser());
    return !!session.is_new_user;
  } catch (error) {
    logFailure(`Error logging in with ${method}:`, error);
    removeAuthToken();
    // After a refused session its user is still here. A mistyped code must not cost them their unsent messages.
    if (session) setUser(null);
    throw error;
  }
}

/** Takes up the session of the last run; gives whether somebody is signed in now. Never fails. */
async function restoreSession(): Promise<boolean> {
  const { setAuthReady, setLoginModalOpen } = useAuthStore.getState();
  setAuthReady(false);
  let signedIn = false;
  try {
    if (await getAuthToken()) {
      await updateUserInfo();
      signedIn = true;
    } else {
      setUser(null);
    }
  } catch (error) {
    logFailure('Error restoring session:', error);
    if (isRefusal(error)) {
      await removeAuthToken();
      setUser(null);
    } else {
      signedIn = resumeStoredUser();
    }
  }
  setLoginModalOpen(!signedIn);
  setAuthReady(true);
  return signedIn;
}

/** Goes on with what the device remembers of the user, if it does. */
function resumeStoredUser(): boolean {
  const { userId, languageCode } = useUserStore.getState();
  if (!userId) return false;
  i18n.changeLanguage(normalizeLanguageCode(languageCode));
  useGuideStatusStore.getState().initializeForUser(userId);
  return true;
}

let reads = 0;
let newestTaken = 0;

/** Reads the signed-in user again. A late answer doesn't take the place of a newer one, and nobody waits for it. */
async function updateUserInfo(): Promise<void> {
  const read = ++reads;
  const user = await getUser();
  if (read > newestTaken) {
    newestTaken = read;
    await applyUser(user);
  }
  void bindFacebookAnonymousDeviceId().catch((error) => logFailure('Error binding the anonymous id:', error));
}

async function logout(): Promise<void> {
  // While the session is still there to tell it with.
  const isTold = await logoutPushToken('android').then(
    () => true,
    () => false,
  );
  signOut();
  useAuthStore.getState().setLoginModalOpen(true);
  if (!isTold) useAuthStore.setState({ pushToken: '', isPushTokenStray: true });
}

async function signOut(): Promise<void> {
  setUser(null);
  forgetOwner();
  removeAuthToken();
  await signOutOfProvider().catch((error) => logFailure('Error signing out:', error));
}

/** Forgets a user whose account the service has just deleted. */
async function deleteAccount(): Promise<void> {
  signOut();
  useAuthStore.getState().setLoginModalOpen(true);
}

const actions = { login, logout, restoreSession, updateUserInfo, setUser, deleteAccount };

/** What changes who is signed in on this device. */
export const useUserAction = () => actions;
