import { buildValues } from '#/platform/device/appInfo';

// Neither package may be loaded without an account: their native parts are then left out of the build.
const loadFacebook = () => import('react-native-fbsdk-next');
const loadAppsFlyer = async () => (await import('react-native-appsflyer')).default;

/** Starts the services that tell which advertisement an installation came from. */
export async function initializeMarketingSdk(trackingAllowed: boolean): Promise<void> {
  if (buildValues.facebookAppId) {
    const { Settings } = await loadFacebook();
    try {
      await Settings.setAdvertiserTrackingEnabled(trackingAllowed);
    } catch (error) {
      console.warn('Failed to set Facebook advertiser tracking:', error);
    }
    try {
      Settings.initializeSDK();
    } catch (error) {
      console.warn('Facebook SDK init failed:', error);
    }
  }
  if (buildValues.appsFlyerKey) {
    const appsFlyer = await loadAppsFlyer();
    appsFlyer.initSdk(
      {
        devKey: buildValues.appsFlyerKey,
        onInstallConversionDataListener: true,
        onDeepLinkListener: true,
        timeToWaitForATTUserAuthorization: 5,
        manualStart: true,
      },
      () => {},
      (error) => console.warn('AppsFlyer SDK init failed:', error),
    );
    appsFlyer.startSdk();
  }
}

/** The social network's anonymous id of this installation, if it gives one. */
export async function getSocialAnonymousId(): Promise<string | null> {
  if (!buildValues.facebookAppId) return null;
  const { AppEventsLogger } = await loadFacebook();
  return AppEventsLogger.getAnonymousID();
}

/** The attribution service's id of this installation; none without an account there. */
export async function getAttributionDeviceId(): Promise<string | null> {
  if (!buildValues.appsFlyerKey) return null;
  const appsFlyer = await loadAppsFlyer();
  return new Promise((resolve, reject) => {
    appsFlyer.getAppsFlyerUID((error, id) => (error ? reject(error) : resolve(id)));
  });
}
