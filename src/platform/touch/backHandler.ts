import { BackHandler } from 'react-native';

/**
 * The back button asks the newest handler first; one that returns true has taken the press. Gives the function
 * that removes the handler.
 */
export function addBackHandler(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
