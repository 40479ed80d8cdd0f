import type { ExpoConfig } from 'expo/config';
import { blocked } from './plugins/permissions';

/** One Android package for each store that carries the app; the id tells the running app its channel. */
const packages = {
  GooglePlay: 'com.wexlyrondo.app',
  APK: 'ai.orvanthe.wexly',
  RuStore: 'com.wexlyvarnok.app',
} as const;

const channel = (process.env.WEXLY_CHANNEL ?? 'GooglePlay') as keyof typeof packages;
if (!(channel in packages)) {
  throw new Error(`WEXLY_CHANNEL must be one of ${Object.keys(packages).join(', ')}`);
}

/**
 * Seals the device's id in sign-in requests: 16 bytes in base64, one key for each channel, shared with the
 * service. Without a setting it is the one of development, which only the local service takes.
 */
const deviceIdKey = (name: string) =>
  process.env[`WEXLY_DEVICE_ID_KEY_${name}`] || 'd2V4bHkgbG9jYWwgZGV2IQ==';

const { WEXLY_FACEBOOK_APP_ID: facebookAppId = '', SENTRY_AUTH_TOKEN } = process.env;

/** What vendors add to the Android project, each only for who has an account: without one they fail the build. */
const vendorPlugins: NonNullable<ExpoConfig['plugins']> = [];
// Uploads what makes crash reports readable; the organisation and project come from the environment too.
if (SENTRY_AUTH_TOKEN) vendorPlugins.push('@sentry/react-native/expo');
if (process.env.WEXLY_APPSFLYER_KEY) vendorPlugins.push('./plugins/withOwnBackupRules');
if (facebookAppId) {
  vendorPlugins.push([
    'react-native-fbsdk-next',
    {
      appID: facebookAppId,
      clientToken: process.env.WEXLY_FACEBOOK_CLIENT_TOKEN,
      displayName: 'Wexly',
      scheme: `fb${facebookAppId}`,
    },
  ]);
}

/** A second scheme that opens the app, formed from the product's web domain. */
const linkScheme = process.env.WEXLY_LINK_SCHEME ?? '';

/** Fonts by the family that screens name; for the browser they stand in src/platform/drawing/fonts.web.ts. */
const fonts = {
  SpaceMono: 'space-mono/400Regular/SpaceMono_400Regular.ttf',
  RobotoItalic: 'roboto/400Regular_Italic/Roboto_400Regular_Italic.ttf',
  RobotoBoldItalic: 'roboto/700Bold_Italic/Roboto_700Bold_Italic.ttf',
  HelveticaNeueBoldItalic: 'arimo/700Bold_Italic/Arimo_700Bold_Italic.ttf',
  Inter: 'inter/400Regular/Inter_400Regular.ttf',
  Inter_Black_Italic: 'inter/900Black_Italic/Inter_900Black_Italic.ttf',
};

const config: ExpoConfig = {
  name: 'Wexly',
  slug: 'wexly',
  version: '1.3.19',
  scheme: ['wexly', linkScheme].filter(Boolean),
  orientation: 'portrait',
  userInterfaceStyle: 'dark',
  backgroundColor: '#34212A',
  icon: './assets/icon.png',
  platforms: ['android', 'web'],
  android: {
    package: packages[channel],
    adaptiveIcon: {
      foregroundImage: './assets/adaptive-icon.png',
      backgroundImage: './assets/adaptive-ground.png',
      monochromeImage: './assets/adaptive-icon.png',
    },
    blockedPermissions: blocked,
    predictiveBackGestureEnabled: false,
    // Names the Firebase project that push messages arrive through.
    googleServicesFile: process.env.WEXLY_GOOGLE_SERVICES_FILE,
  },
  web: {
    bundler: 'metro',
    output: 'single',
    name: 'Wexly',
    favicon: './assets/favicon.png',
    backgroundColor: '#34212A',
    themeColor: '#34212A',
  },
  experiments: { reactCompiler: true },
  plugins: [
    [
      'expo-font',
      {
        android: {
          fonts: Object.entries(fonts).map(([fontFamily, file]) => ({
            fontFamily,
            fontDefinitions: [{ path: `./node_modules/@expo-google-fonts/${file}`, weight: 400 }],
          })),
        },
      },
    ],
    // No language of ours reads from the right.
    ['expo-localization', { supportsRTL: false }],
    'expo-secure-store',
    // Speech ends with its screen: no service plays on in the background.
    ['expo-audio', { enableBackgroundPlayback: false }],
    './plugins/withShareQueries',
    './plugins/withPatchedLibraries',
    './plugins/withNativeCode',
    ['expo-splash-screen', { backgroundColor: '#34212A', image: './assets/splash.png', imageWidth: 200 }],
    [
      'expo-notifications',
      { icon: './assets/notification.png', color: '#9C4844', defaultChannel: 'default' },
    ],
    [
      'react-native-android-widget',
      {
        widgets: [
          {
            name: 'CharacterWidget',
            label: 'Wexly',
            minWidth: '180dp',
            minHeight: '110dp',
            targetCellWidth: 3,
            targetCellHeight: 2,
            resizeMode: 'horizontal|vertical',
            previewImage: './src/assets/images/androidWidget.webp',
            // Its line speaks of "today". Android allows no shorter period.
            updatePeriodMillis: 30 * 60 * 1000,
          },
        ],
      },
    ],
    ['./plugins/withReleaseSettings', { channel }],
    ...vendorPlugins,
  ],
  extra: {
    appVersion: '1.3.19',
    /** What a browser build takes for its package. */
    androidPackage: packages[channel],
    isPreview: process.env.WEXLY_PREVIEW === '1',
    /** Origin of the service. Empty in a browser build: the page's own origin serves the API too. */
    apiOrigin: process.env.WEXLY_API_ORIGIN ?? '',
    linkScheme,
    /** The project whose push service reaches this app; without one there are no push messages. */
    pushProjectId: process.env.WEXLY_PUSH_PROJECT_ID ?? '',
    deviceIdKeys: {
      GooglePlay: deviceIdKey('GOOGLEPLAY'),
      APK: deviceIdKey('APK'),
      RuStore: deviceIdKey('RUSTORE'),
    },
    /** Key and collection address of the analytics service; without a key no event leaves the app. */
    analyticsKey: process.env.WEXLY_ANALYTICS_KEY ?? '',
    analyticsEndpoint: process.env.WEXLY_ANALYTICS_ENDPOINT ?? '',
    /** For development: write every analytics event to the console. */
    printEvents: process.env.WEXLY_PRINT_EVENTS === '1',
    /** Where crash reports go, and accounts with the marketing services; each is off without its value. */
    sentryDsn: process.env.WEXLY_SENTRY_DSN ?? '',
    facebookAppId,
    appsFlyerKey: process.env.WEXLY_APPSFLYER_KEY ?? '',
    /** Sign-in with Google and Apple: the Firebase project's key, Google's web client and Apple's service. */
    firebaseApiKey: process.env.WEXLY_FIREBASE_API_KEY ?? '',
    firebaseClientId: process.env.WEXLY_GOOGLE_CLIENT_ID ?? '',
    appleServiceId: process.env.WEXLY_APPLE_SERVICE_ID ?? '',
    /** Typed in place of an e-mail address, it opens the sign-in with a password; without it there is none. */
    internalLoginTrigger: process.env.WEXLY_INTERNAL_LOGIN_TRIGGER ?? '',
    /** Domain of the service's media hosts; those are the hosts below it. */
    mediaDomain: process.env.WEXLY_MEDIA_DOMAIN ?? '',
    /** Root of the service's image host, ending in "/"; without it, the service's own folder of uploads. */
    imageBaseUrl: process.env.WEXLY_IMAGE_BASE_URL ?? '',
    /** Origin of the service's website, and of the legal pages of the Google Play build if they stand elsewhere. */
    websiteOrigin: process.env.WEXLY_WEBSITE_ORIGIN ?? '',
    legalOrigin: process.env.WEXLY_LEGAL_ORIGIN ?? '',
    /** A further domain, with its "www" form, whose pages may be handed the user's session. */
    webDomain: process.env.WEXLY_WEB_DOMAIN ?? '',
    /** Origin of the media host that has the beginner's guide; without it, the service's own. */
    guideOrigin: process.env.WEXLY_GUIDE_ORIGIN ?? '',
    /** Where a newer version is fetched; without it, from the website's own page. */
    downloadUrl: process.env.WEXLY_DOWNLOAD_URL ?? '',
    /** The store's page for an app, without the query that names ours. */
    storePageUrl: process.env.WEXLY_STORE_URL || 'https://play.google.com/store/apps/details',
    /** Our pages on the social networks. */
    socialPages: {
      discord: process.env.WEXLY_DISCORD_URL ?? '',
      instagram: process.env.WEXLY_INSTAGRAM_URL ?? '',
      tiktok: process.env.WEXLY_TIKTOK_URL ?? '',
      youtube: process.env.WEXLY_YOUTUBE_URL ?? '',
      twitter: process.env.WEXLY_TWITTER_URL ?? '',
      facebook: process.env.WEXLY_FACEBOOK_URL ?? '',
    },
  },
};

export default config;
