import { BackHandler } from 'react-native';
import type { BackStack, Opened } from './BackStack';

/**
 * What a modal window covers while it is open: a phone takes it away while another page lies over its own. One that
 * opens meanwhile is seen, and hears the button by itself.
 */
export const windowCovers = 'page';

/** A window that has closed hears no button. */
export const passBackOn = (): void => {};

/**
 * The back button closes what opened last. What opens in a modal window is told to that window, which hears the
 * button in the app's place. Gives the function that takes it away again.
 */
export function addBackHandler(entry: Opened, modal?: BackStack): () => void {
  if (modal) return modal.add(entry);
  const { isSeen, close } = entry;
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    if (!isSeen()) return false;
    close(false);
    return true;
  });
  return () => subscription.remove();
}
