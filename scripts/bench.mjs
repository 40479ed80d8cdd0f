// `npm run bench`: how light and fast the app is, beside a bare app of the same framework. One line for each
// measure, with what it should stay under.
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { buildWeb } from './buildWeb.mjs';
import { followConversation } from './followConversation.mjs';
import { manyEntries, plainPage, scrollFeed } from './scrollFeed.mjs';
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

async function post(address, body) {
  const headers = { 'Content-Type': 'application/json' };
  return (await fetch(address, { method: 'POST', headers, body: JSON.stringify(body) })).json();
}

/**
 * Opens an app with empty caches. Gives when each element was there, in ms from the start, and how much
 * JavaScript its first screen waits for.
 */
async function start(browser, address, selectors, token) {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await page.addInitScript(
    ([wanted, signedIn]) => {
      if (signedIn) localStorage.setItem('mmkv.default\\token-storage', signedIn);
      window.seen = [];
      const look = () => {
        if (document.querySelector(wanted[window.seen.length])) window.seen.push(performance.now());
        if (window.seen.length < wanted.length) requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    },
    [selectors, token],
  );
  await page.goto(address, { waitUntil: 'commit' });
  await page.waitForFunction((count) => window.seen.length === count, selectors.length);
  const result = await page.evaluate(async () => {
    // What the page itself names; the later parts of the app are on their way by then, but nothing waits for them.
    const html = await (await fetch('/')).text();
    const scripts = performance
      .getEntriesByType('resource')
      .filter(({ name }) => html.includes(`src="${new URL(name).pathname}"`));
    return { times: window.seen, bytes: scripts.reduce((sum, script) => sum + script.encodedBodySize, 0) };
  });
  await context.close();
  return result;
}

/** The memory that the app uses after so many chats were opened and closed, in bytes. */
async function visitChats(browser, address, token, counts) {
  const { data } = await post(`${address}/api/v1/character/get/public_list`, { page: 0, size: 50 });
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await page.addInitScript((text) => localStorage.setItem('mmkv.default\\token-storage', text), token);
  await page.goto(address);
  await page.getByRole('tab').first().waitFor();

  const used = [];
  for (let visits = 1; visits <= counts.at(-1); visits += 1) {
    const { character_id } = data.list[visits % data.list.length].character;
    // As a link does it that is followed while the app is open.
    await page.evaluate((id) => {
      history.pushState({}, '', `/chat/detail?characterId=${id}`);
      dispatchEvent(new PopStateEvent('popstate'));
    }, character_id);
    await page.locator('textarea:not([readonly])').waitFor();
    await page.getByRole('button', { name: 'Back', exact: true }).click();
    await page.getByRole('tab').first().waitFor();
    if (counts.includes(visits)) {
      await page.waitForTimeout(1000);
      await session.send('HeapProfiler.collectGarbage');
      used.push((await session.send('Runtime.getHeapUsage')).usedSize);
    }
  }
  await context.close();
  return used;
}

const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

function report(what, value, base, unit, limit, baseName = "a bare app's") {
  const ratio = value / base;
  const verdict = ratio <= limit ? 'good' : 'TOO MUCH';
  console.log(
    `${what}: ${value.toFixed(0)} ${unit}, ${ratio.toFixed(2)} × ${baseName} ${base.toFixed(0)} (at most ${limit}): ${verdict}`,
  );
}

/** Of 100 frames, as many as this must come within 25 ms. */
const IN_TIME = 95;

function reportFrames(what, times, plainTimes) {
  const inTime = (all) => (100 * all.filter((time) => time <= 25).length) / all.length;
  const verdict = inTime(times) >= IN_TIME ? 'good' : 'TOO FEW';
  const plain = plainTimes ? `, ${inTime(plainTimes).toFixed(0)} on a page without scripts` : '';
  console.log(
    `${what}: ${inTime(times).toFixed(0)} of 100 frames in time${plain} (at least ${IN_TIME}): ${verdict}`,
  );
}

const temporary = mkdtempSync(join(tmpdir(), 'wexly-bench-'));
await command(async () => {
  await ensurePackages();
  const executablePath = await ensureBrowser();
  await buildWeb();
  const addresses = [await serve(join(root, 'dist/web')), await serve(await buildBareApp(temporary))];

  const token = await post(`${addresses[0]}/control/sign_in`, { email: 'demo@wexly.test' });

  const browser = await chromium.launch({ executablePath });
  const ours = [];
  const bare = [];
  for (let run = 0; run < RUNS; run += 1) {
    // The tabs stand on the first screen; a card of the feed can be opened.
    ours.push(await start(browser, addresses[0], ['[role=tablist]', '[role=link][aria-label]'], token));
    bare.push(await start(browser, addresses[1], ['[role=main]']));
  }
  const [after10, after30] = await visitChats(browser, addresses[0], token, [10, 30]);
  const entries = await manyEntries(addresses[0], 600);
  const feed = await scrollFeed(browser, addresses[0], { token, entries, slowdown: SLOWDOWN });
  const plain = await scrollFeed(browser, addresses[0], {
    token,
    entries: entries.slice(0, 100),
    slowdown: SLOWDOWN,
    content: plainPage(entries),
  });
  const conversation = await followConversation(browser, addresses[0], SLOWDOWN);
  await browser.close();

  const kilobytes = (runs) => median(runs.map(({ bytes }) => bytes)) / 1000;
  const time = (runs, index) => median(runs.map(({ times }) => times[index]));
  console.log('');
  report('JavaScript before the first screen', kilobytes(ours), kilobytes(bare), 'kB', 1.6);
  report('Start to the first screen', time(ours, 0), time(bare, 0), 'ms', 1.8);
  report('Start to a usable Home', time(ours, 1), time(bare, 0), 'ms', 1.8);
  reportFrames('Scrolling 600 entries', feed, plain);
  reportFrames('Scrolling 1,000 messages', conversation.scrolling);
  reportFrames('Following a reply after them', conversation.reply);
  console.log(
    `Messages drawn at a time: ${conversation.rows} (at most 40): ${conversation.rows <= 40 ? 'good' : 'TOO MANY'}`,
  );
  report('Memory after 30 chats', after30 / 1e6, after10 / 1e6, 'MB', 1.2, 'that after 10 chats,');
});
rmSync(temporary, { recursive: true, force: true });
process.exit();
