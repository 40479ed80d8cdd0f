import { addNetworkStateListener } from 'expo-network';
import { AppState } from 'react-native';
import { isConnected } from './networkStatus';

/** Calls when the user comes back to the app, or the device to the network. Gives the function that stops that. */
export function onReturn(act: () => void): () => void {
  let wasConnected: boolean | undefined;
  // A device that is offline already reports nothing until it is back.
  isConnected().then((atStart) => {
    wasConnected ??= atStart;
  });
  const subscriptions = [
    AppState.addEventListener('change', (state) => {
      if (state === 'active') act();
    }),
    addNetworkStateListener((state) => {
      if (state.isConnected && wasConnected === false) act();
      wasConnected = !!state.isConnected;
    }),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
