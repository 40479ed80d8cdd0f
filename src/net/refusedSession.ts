import { isAxiosError } from 'axios';
import { useAuthStore } from '#/stores/useAuthStore';
import { useTokenStore } from '#/stores/useTokenStore';
import { removeAuthToken } from './authToken';

/**
 * The service may turn down a token that still looks valid. It goes, and the user is asked to sign in. A late
 * refusal of an older token changes nothing, and while a session is being restored, the restore decides.
 */
export function noticeRefusedSession(status: number | undefined, sentToken: unknown): void {
  const { authReady, setLoginModalOpen } = useAuthStore.getState();
  if (status !== 401 || !authReady || !sentToken || sentToken !== useTokenStore.getState().token) return;
  removeAuthToken();
  setLoginModalOpen(true);
}

/** The same for a client's failed requests. */
export function watchForRefusedSession(error: unknown): never {
  if (isAxiosError(error)) noticeRefusedSession(error.response?.status, error.config?.headers?.token);
  throw error;
}
