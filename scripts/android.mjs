// `npm run android`: builds the app and starts it on a phone or emulator, beside the local service.
// `npm run android -- --release` makes the signed files for a store instead.
import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { releaseSettings } from '../plugins/releaseSettings.js';
import { buildPages } from './buildPages.mjs';
import { command, ensurePackages, ensurePort, root, run, SetupError, servicePort, step } from './setup.mjs';

const isWindows = process.platform === 'win32';
const adbIn = (sdk) => join(sdk, 'platform-tools', isWindows ? 'adb.exe' : 'adb');

function findSdk() {
  const usualPlaces = ['Android/Sdk', 'Library/Android/sdk', 'AppData/Local/Android/Sdk'];
  const sdk = [
    process.env.ANDROID_HOME,
    process.env.ANDROID_SDK_ROOT,
    ...usualPlaces.map((place) => join(homedir(), place)),
  ].find((folder) => folder && existsSync(adbIn(folder)));
  if (sdk) return sdk;
  throw new SetupError(
    'This needs the Android SDK with its platform tools: install it and set ANDROID_HOME to its folder.',
  );
}

/** Always anew: the project follows the settings and the packages, and one that was kept would not. */
const makeProject = (env) =>
  step(
    'Making the Android project',
    'expo',
    ['prebuild', '--platform', 'android', '--no-install', '--clean'],
    {
      env: { ...env, EXPO_NO_GIT_STATUS: '1' },
    },
  );

/** Lets "localhost" on the phone lead to this machine, for one port. */
function leadHere(adb, port) {
  const reverse = ['reverse', `tcp:${port}`, `tcp:${port}`];
  const devices = execFileSync(adb, ['devices'], { encoding: 'utf8' });
  const serials = [...devices.matchAll(/^(\S+)\tdevice\b/gm)].map(([, serial]) => serial);
  for (const serial of serials) execFileSync(adb, ['-s', serial, ...reverse]);
  if (serials.length > 0) return;
  if (devices.includes('\tunauthorized')) {
    throw new SetupError('The phone asks whether it may trust this computer: allow it, then try again.');
  }
  // The build starts an emulator.
  run(adb, ['wait-for-device', ...reverse], { shell: false });
}

async function develop() {
  const sdk = findSdk();
  if (!process.env.WEXLY_API_ORIGIN) await ensurePort();
  await ensurePackages();
  await buildPages();
  const env = {
    ANDROID_HOME: sdk,
    WEXLY_API_ORIGIN: process.env.WEXLY_API_ORIGIN || `http://localhost:${servicePort}`,
  };
  await makeProject(env);

  const programs = [];
  if (!process.env.WEXLY_API_ORIGIN) {
    const gamesPort = process.env.WEXLY_GAMES_PORT ?? String(Number(servicePort) + 1);
    leadHere(adbIn(sdk), servicePort);
    leadHere(adbIn(sdk), gamesPort);
    programs.push(
      run('tsx', ['local-service/main.ts'], {
        env: { WEXLY_PORT: servicePort, WEXLY_GAMES_PORT: gamesPort },
      }),
    );
  }
  programs.push(run('expo', ['run:android', ...process.argv.slice(2)], { env }));
  if ((await Promise.race(programs)) !== 0) throw new SetupError('Stopped: the lines above say why.');
}

async function release() {
  const missing = releaseSettings(process.env.WEXLY_CHANNEL ?? 'GooglePlay').filter(
    (name) => !process.env[name],
  );
  if (missing.length > 0) throw new SetupError(`A release needs these settings: ${missing.join(', ')}`);
  const env = { ANDROID_HOME: findSdk() };
  await ensurePackages();
  await buildPages();
  await makeProject(env);
  await step(
    'Building the release',
    isWindows ? 'gradlew.bat' : './gradlew',
    ['bundleRelease', 'assembleRelease'],
    {
      cwd: join(root, 'android'),
      env,
    },
  );
  console.log('\nThe bundle and the APK are in android/app/build/outputs.');
}

await command(process.argv.includes('--release') ? release : develop);
// Whatever still runs ends with this.
process.exit();
