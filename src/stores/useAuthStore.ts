import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { type FieldSetters, fieldSetters } from '#/lib/fieldSetters';
import { fittingFields } from '#/lib/shapes';
import { deviceStorage } from '#/platform/storage/deviceStorage';
import { clearWithUser } from './userData';

export const AUTH_STORAGE_KEY = 'auth-storage';

const initial = {
  /** The login screen is shown over the app while true. */
  loginModalOpen: false,
  /** False while a session is being restored, true once that has ended, whatever its result. */
  authReady: false,
  showFirstEnter: false,
  trackingPermissionResolved: false,
  pushToken: '',
  /** The service has not heard that its user has signed out, and still sends this device their notifications. */
  isPushTokenStray: false,
  isNewUser: false,
  pushEnabled: true,
};

type AuthState = typeof initial;
type KeptState = Pick<
  AuthState,
  'showFirstEnter' | 'pushToken' | 'isPushTokenStray' | 'isNewUser' | 'pushEnabled'
>;

/** Steers the login overlay and what surrounds a sign-in. */
export const useAuthStore = create<AuthState & FieldSetters<AuthState> & { logout: () => void }>()(
  persist(
    (set) => ({
      ...initial,
      ...fieldSetters(initial, set),
      logout: () => set({ loginModalOpen: true, authReady: true, showFirstEnter: false }),
    }),
    {
      name: AUTH_STORAGE_KEY,
      storage: deviceStorage,
      partialize: (state) => keptFields(state),
      // Older releases stored more under this key; only the kept fields are taken from it.
      merge: (stored, current) => ({ ...current, ...fittingFields(stored, keptFields(current)) }),
    },
  ),
);

function keptFields({
  showFirstEnter,
  pushToken,
  isPushTokenStray,
  isNewUser,
  pushEnabled,
}: KeptState): KeptState {
  return { showFirstEnter, pushToken, isPushTokenStray, isNewUser, pushEnabled };
}

// Whoever signs in next has accepted the terms, or is asked by their own first run.
clearWithUser(() => useAuthStore.getState().setShowFirstEnter(false));

/**
 * For what must not go on behind the login screen. After a refused session the user and their pages stay, since
 * the same one may sign in again: `clearWithUser` would come too late. Gives the way to stop listening.
 */
export const whenLoginOpens = (listener: () => void) =>
  useAuthStore.subscribe(({ loginModalOpen }, previous) => {
    if (loginModalOpen && !previous.loginModalOpen) listener();
  });
