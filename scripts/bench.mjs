// `npm run bench`: how light and fast the app is, beside a bare app of the same framework. One line for each
// measure, with what it should stay under.
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { buildWeb } from './buildWeb.mjs';
import { command, ensureBrowser, ensurePackages, root, SetupError, step } from './setup.mjs';

const RUNS = 7;
/** A phone is about so many times slower than the machine that measures. */
const SLOWDOWN = 4;

const bareApp = {
  'package.json': JSON.stringify({ name: 'bare', version: '1.0.0', main: 'index.js' }),
  'app.json': JSON.stringify({
    expo: { name: 'Bare', slug: 'bare', platforms: ['web'], web: { output: 'single' } },
  }),
  'babel.config.js': `module.exports = (api) => { api.cache(true); return { presets: ['babel-preset-expo'] }; };`,
  'metro.config.js': `
    const config = require('expo/metro-config').getDefaultConfig(__dirname);
    config.watchFolders = [${JSON.stringify(join(root, 'node_modules'))}];
    module.exports = config;`,
  'index.js': `
    import { NavigationContainer } from '@react-navigation/native';
    import { createNativeStackNavigator } from '@react-navigation/native-stack';
    import { registerRootComponent } from 'expo';
    import { View } from 'react-native';
    const Stack = createNativeStackNavigator();
    const Empty = () => <View role="main" />;
    registerRootComponent(() => (
      <NavigationContainer>
        <Stack.Navigator><Stack.Screen name="Home" component={Empty} /></Stack.Navigator>
      </NavigationContainer>
    ));`,
};

/** One navigator and one empty screen, made from the packages of this project. */
async function buildBareApp(folder) {
  for (const [name, text] of Object.entries(bareApp)) writeFileSync(join(folder, name), text);
  symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'), 'dir');
  await step('Building a bare app', 'expo', ['export', '--platform', 'web', '--output-dir', 'web'], {
    cwd: folder,
    env: { CI: '1' },
  });
  return join(folder, 'web');
}

/** Serves a built app with the local service; gives its address. */
function serve(folder) {
  const service = spawn(join(root, 'node_modules/.bin/tsx'), ['local-service/main.ts'], {
    cwd: root,
    env: { ...process.env, WEXLY_PORT: '0', WEXLY_APP_FOLDER: folder },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  process.on('exit', () => service.kill());
  return new Promise((resolve, reject) => {
    service.stdout.on('data', (chunk) => {
      const address = /ready: (\S+)/.exec(chunk)?.[1];
      if (address) resolve(address);
    });
    service.on('exit', () => reject(new SetupError('The local service does not start.')));
  });
}

/** Opens an app with empty caches until the element is drawn: the time, and the JavaScript loaded by then. */
async function start(browser, address, selector) {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Network.enable');
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  const scripts = new Set();
  let bytes = 0;
  session.on(
    'Network.responseReceived',
    ({ requestId, type }) => type === 'Script' && scripts.add(requestId),
  );
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) bytes += encodedDataLength;
  });
  await page.addInitScript((wanted) => {
    const look = () => {
      if (document.querySelector(wanted)) setTimeout(() => (window.drawnAt = performance.now()));
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  }, selector);
  await page.goto(address, { waitUntil: 'commit' });
  const drawnAt = await (await page.waitForFunction(() => window.drawnAt)).jsonValue();
  await context.close();
  return { drawnAt, bytes };
}

const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

function report(what, value, bare, unit, limit) {
  const ratio = value / bare;
  const verdict = ratio <= limit ? 'good' : 'TOO MUCH';
  console.log(
    `${what}: ${value.toFixed(0)} ${unit}, ${ratio.toFixed(2)} × a bare app's ${bare.toFixed(0)} (at most ${limit}): ${verdict}`,
  );
}

const temporary = mkdtempSync(join(tmpdir(), 'wexly-bench-'));
await command(async () => {
  await ensurePackages();
  const executablePath = await ensureBrowser();
  await buildWeb();
  const addresses = [await serve(join(root, 'dist/web')), await serve(await buildBareApp(temporary))];

  const browser = await chromium.launch({ executablePath });
  const ours = [];
  const bare = [];
  for (let run = 0; run < RUNS; run += 1) {
    ours.push(await start(browser, addresses[0], '[role=tablist]'));
    bare.push(await start(browser, addresses[1], '[role=main]'));
  }
  await browser.close();

  const of = (runs, field) => median(runs.map((run) => run[field]));
  console.log('');
  report('JavaScript before the first screen', of(ours, 'bytes') / 1000, of(bare, 'bytes') / 1000, 'kB', 1.6);
  report('Start to the first screen', of(ours, 'drawnAt'), of(bare, 'drawnAt'), 'ms', 1.8);
});
rmSync(temporary, { recursive: true, force: true });
process.exit();
