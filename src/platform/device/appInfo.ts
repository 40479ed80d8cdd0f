import { applicationId, nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import Constants from 'expo-constants';

/** Values that the build sets, from "extra" in the app's configuration. */
interface BuildValues {
  appVersion: string;
  androidPackage: string;
  isPreview: boolean;
  apiOrigin: string;
  linkScheme: string;
  pushProjectId: string;
  /** For each channel the key that seals the device's id, in base64. */
  deviceIdKeys: Record<'GooglePlay' | 'APK' | 'RuStore', string>;
  analyticsKey: string;
  analyticsEndpoint: string;
  printEvents: boolean;
  sentryDsn: string;
  facebookAppId: string;
  appsFlyerKey: string;
  firebaseApiKey: string;
  firebaseClientId: string;
  appleServiceId: string;
  internalLoginTrigger: string;
  mediaDomain: string;
  imageBaseUrl: string;
  websiteOrigin: string;
  legalOrigin: string;
  webDomain: string;
  guideOrigin: string;
  downloadUrl: string;
  storePageUrl: string;
  socialPages: Record<'discord' | 'instagram' | 'tiktok' | 'youtube' | 'twitter' | 'facebook', string>;
}

const config = Constants.expoConfig;

export const buildValues = (config?.extra ?? {}) as BuildValues;

/** The version in the app's manifest, the one that people are shown. */
export const manifestVersion = config?.version ?? '';

/** The installed package's id, which tells the store that it came from. */
export const appId = applicationId ?? buildValues.androidPackage;

/** Version and build number of the installed package. */
export const nativeVersion = nativeApplicationVersion ?? '';
export const nativeBuild = nativeBuildVersion ?? '';
