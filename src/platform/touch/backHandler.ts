import { BackHandler } from 'react-native';
import type { Opened } from './BackStack';

/** The back button closes what opened last. Gives the function that takes it away again. */
export function addBackHandler({ isSeen, close }: Opened): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    if (!isSeen()) return false;
    close(false);
    return true;
  });
  return () => subscription.remove();
}
