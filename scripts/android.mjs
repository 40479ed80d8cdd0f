// `npm run android`: builds the app and starts it on a phone or emulator.
import { command, ensurePackages, SetupError, step } from './setup.mjs';

await command(async () => {
  await ensurePackages();
  if (!process.env.ANDROID_HOME && !process.env.ANDROID_SDK_ROOT) {
    throw new SetupError('This needs the Android SDK: install it and set ANDROID_HOME to its folder.');
  }
  // An emulator reaches this machine under 10.0.2.2.
  const env = { WEXLY_API_ORIGIN: process.env.WEXLY_API_ORIGIN ?? 'http://10.0.2.2:8090' };
  await step('Building and starting on Android', 'expo', ['run:android'], { env });
});
