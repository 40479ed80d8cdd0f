import { Networking } from 'react-native';

declare module 'react-native' {
  /** Its types leave this out. */
  const Networking: { clearCookies(callback: () => void): void };
}

/**
 * The web views' cookies, of all sites: the next user's pages would be asked for with them. Their storage is out of
 * the app's reach; what the service's pages keep there is set right before the next one loads.
 */
export const forgetPageData = (_storageKey: string, _cookie: string): void =>
  Networking.clearCookies(() => {});
