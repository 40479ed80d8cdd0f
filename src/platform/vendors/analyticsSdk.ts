import { type EventSubscription, NativeEventEmitter, NativeModules } from 'react-native';
import { buildValues } from '#/platform/device/appInfo';

export type EventParams = Record<string, string | number | boolean | null | undefined>;

/** A/B tests came to the module late: older ones have none of them. */
type ABTestLookups = {
  [Name in `fetchABTestFrom${'Cache' | 'Server' | 'CacheThenServer'}${'String' | 'Bool' | 'Number' | 'Object'}`]?: (
    name: string,
    defaultValue: unknown,
    timeout?: number,
  ) => Promise<unknown>;
};

/** The analytics vendor's native module: the calls that the app makes to it. */
export interface AnalyticsSdk extends ABTestLookups {
  setTrackDomain(primary: string, secondary: string): void;
  initWithAppkey(appKey: string, channel: string): void;
  preInit?(appKey: string, channel: string): void;
  enableLog(enabled: boolean): void;
  enableSDK(): void;
  disableSDK(): void;
  setAppVersion(version: string, build?: string): void;
  setCustomDeviceId(deviceId: string): void;
  getDeviceId(): Promise<string>;

  onEvent(name: string): void;
  onEventWithParams(name: string, params: EventParams): void;
  onEventWithPageName(name: string, pageName: string): void;
  onEventWithParamsAndPageName(name: string, params: EventParams, pageName: string): void;
  onEventForH5(message: string): void;
  onPageStart(pageName: string): void;
  uploadPageProperties(pageName: string, properties: EventParams): void;
  onPageEnd(pageName: string): void;
  saveViewProperties(...values: [unknown, unknown, unknown]): void;
  saveRootViewProperties(...values: [unknown, unknown, unknown, unknown]): void;
  onEventAutoCLK(value: unknown): void;

  registerGlobalProperties(properties: EventParams): void;
  unregisterGlobalProperty(name: string): void;
  getGlobalProperty(name: string): Promise<unknown>;
  getGlobalProperties(): Promise<Record<string, unknown>>;
  clearGlobalProperties(): void;
  profileSignIn(userId: string): void;
  profileSignInWithProvider(userId: string, provider: string): void;
  profileSignOff(): void;

  initABTest?(address: string, updateInterval: number): void;
  setABTestLogEnabled?(enabled: boolean): void;
  addListener?(eventName: string): void;
}

/** The module, in builds that contain it and name the account's key. Without it events go nowhere. */
export const analyticsSdk: AnalyticsSdk | undefined = buildValues.analyticsKey
  ? NativeModules.QtTracking
  : undefined;

/** Hears of changed A/B parameters; gives nothing where the module tells of none. */
export function onABTestPropertyChanged(callback: (change: unknown) => void): EventSubscription | null {
  if (!analyticsSdk?.addListener) return null;
  return new NativeEventEmitter(NativeModules.QtTracking).addListener('onABTestPropertyChanged', callback);
}
