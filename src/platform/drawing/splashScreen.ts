import { hide, preventAutoHideAsync } from 'expo-splash-screen';

export const splashScreen = {
  /** Keeps it up until `hide`, instead of until the first drawing. */
  keep(): void {
    preventAutoHideAsync().catch((error) => console.warn('The splash screen goes by itself:', error));
  },
  hide,
};
