import { init, reactNavigationIntegration } from '@sentry/react-native';
import { buildValues } from '#/platform/device/appInfo';

export const navigationIntegration = reactNavigationIntegration({ enableTimeToInitialDisplay: true });

// Runs when this file loads, so that on a phone it comes before everything that the entry loads later.
init({
  dsn: buildValues.sentryDsn,
  enabled: true,
  sendDefaultPii: true,
  tracesSampleRate: buildValues.isPreview ? 0 : 0.005,
  profilesSampleRate: buildValues.isPreview ? 0 : 1,
  integrations: [navigationIntegration],
});

export { captureException, setUser, wrap } from '@sentry/react-native';
