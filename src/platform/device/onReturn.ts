import { addNetworkStateListener } from 'expo-network';
import { AppState } from 'react-native';

/** Calls when the user comes back to the app, or the device to the network. Gives the function that stops that. */
export function onReturn(act: () => void): () => void {
  let isConnected: boolean | undefined = true;
  const subscriptions = [
    AppState.addEventListener('change', (state) => {
      if (state === 'active') act();
    }),
    addNetworkStateListener((state) => {
      if (state.isConnected && !isConnected) act();
      isConnected = state.isConnected;
    }),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
