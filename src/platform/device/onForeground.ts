import { AppState } from 'react-native';

/** Calls when the app comes back to the front. Gives the function that stops that. */
export function onForeground(act: () => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => state === 'active' && act());
  return () => subscription.remove();
}
