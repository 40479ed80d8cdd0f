import { appId, buildValues } from '#/platform/device/appInfo';

export const PACKAGE_NAME_GOOGLEPLAY = 'com.wexlyrondo.app';
export const PACKAGE_NAME_APK = 'ai.orvanthe.wexly';
export const PACKAGE_NAME_RUSTORE = 'com.wexlyvarnok.app';

export const isAndroidAPK = appId === PACKAGE_NAME_APK;
export const isRuStore = appId === PACKAGE_NAME_RUSTORE;
/** Every other id counts as Google Play, so that a development build behaves like that one. */
export const isGooglePlay = !isAndroidAPK && !isRuStore;

export const AppDownloadChannel = {
  GooglePlay: 'GooglePlay',
  AppStore: 'AppStore',
  APK: 'APK',
  RuStore: 'RuStore',
} as const;

/** Where this build was downloaded, as the service is told with every request. */
export function getDownloadChannel(): 'GooglePlay' | 'RuStore' | 'APK' {
  if (isGooglePlay) return AppDownloadChannel.GooglePlay;
  return isRuStore ? AppDownloadChannel.RuStore : AppDownloadChannel.APK;
}

/** The version that the service is told; the one that people see is the manifest's. */
export const APP_VERSION = buildValues.appVersion;

export const IS_PREVIEW = buildValues.isPreview;
