import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

/** Tells the type of the device's connection ("wifi", "cellular" …), now and whenever it changes. */
export function watchConnectionType(tell: (type: string) => void): void {
  const take = ({ type }: NetworkState) => tell(type?.toLowerCase() ?? '');
  addNetworkStateListener(take);
  getNetworkStateAsync().then(take, () => {});
}

export const isConnected = (): Promise<boolean> =>
  getNetworkStateAsync().then(
    (state) => !!state.isConnected,
    () => false,
  );
