// Draws the pictures of the app from their sources in assets/art: node scripts/artwork.mjs
// (CHROMIUM names the browser, where Playwright has none of its own).
import { readFileSync, writeFileSync } from 'node:fs';
import { dirname, extname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from '@playwright/test';

const root = dirname(dirname(fileURLToPath(import.meta.url)));

const watermark = { size: 252, height: 99 };

/** Pictures of one size, each with the folder and name of its source. */
const inFolder = (folder, size, names) =>
  Object.fromEntries(
    names.map((name) => [
      `src/assets/images/${folder}/${name}.png`,
      { ...size, layers: [`${folder}/${name}`] },
    ]),
  );

/** Each picture: its size in pixels, its layers from the bottom up, how far the top one is scaled, its corners. */
const pictures = {
  'assets/icon.png': { size: 512, layers: ['ground', 'sign'] },
  // Launchers cut the two layers to a shape of their own and keep only the middle two thirds for sure.
  'assets/adaptive-icon.png': { size: 432, layers: ['sign'], scale: 0.7 },
  'assets/adaptive-ground.png': { size: 432, layers: ['ground'] },
  'assets/splash.png': { size: 768, layers: ['sign'] },
  'assets/favicon.png': { size: 64, layers: ['ground', 'sign'], scale: 1.2, radius: 14 },
  'src/assets/images/logo/splash-onboarding.webp': { size: 561, layers: ['ground', 'sign'] },
  // Nothing in it is sharp: it may be small and drawn larger.
  'src/assets/images/blur-bg.png': { size: 188, height: 406, layers: ['blur-bg'] },
  'src/assets/images/default-avatar.png': { size: 198, layers: ['avatar'] },
  'src/assets/images/badges/event_winner.png': { size: 144, layers: ['event_winner'] },
  'src/assets/images/badges/weekly_winner.png': { size: 144, layers: ['weekly_winner'] },
  'src/assets/images/badges/verified_social_star.png': { size: 144, layers: ['verified_social_star'] },
  'src/assets/images/badges/new.png': { size: 84, height: 42, layers: ['new'] },
  'src/assets/images/badges/event.png': { size: 102, height: 42, layers: ['event'] },
  'src/assets/images/badges/hot.png': { size: 84, height: 42, layers: ['hot'] },
  'src/assets/images/watermarks/Halloween2025Watermark.png': {
    ...watermark,
    layers: ['Halloween2025Watermark'],
  },
  'src/assets/images/watermarks/Christmas2025Watermark.png': {
    ...watermark,
    layers: ['Christmas2025Watermark'],
  },
  'src/assets/images/watermarks/Valentines2026Watermark.png': {
    ...watermark,
    layers: ['Valentines2026Watermark'],
  },
  'src/assets/images/chatlist/noChats.png': { size: 660, height: 381, layers: ['noChats'] },
  'src/assets/images/chatlist/noChat.png': { size: 360, height: 480, layers: ['noChat'] },
  'src/assets/images/levels/1.png': { size: 96, layers: ['level1'] },
  'src/assets/images/levels/2.png': { size: 96, layers: ['level2'] },
  'src/assets/images/levels/3.png': { size: 96, layers: ['level3'] },
  'src/assets/images/levels/4.png': { size: 96, layers: ['level4'] },
  'src/assets/images/levels/5.png': { size: 96, layers: ['level5'] },
  'src/assets/images/watermarks/NewStartWatermark.png': { ...watermark, layers: ['NewStartWatermark'] },
  ...inFolder('relationship', { size: 174 }, [
    'monologue',
    'pastEvent',
    'dream',
    'episode',
    'diary',
    'anniversary',
  ]),
  ...inFolder('relationship', { size: 540 }, ['noMoments', 'noFavorites']),
  ...inFolder('relationship', { size: 192, height: 660 }, ['dreamVine']),
  ...inFolder('seasons', { size: 168, height: 204 }, [
    'egg1',
    'egg2',
    'egg3',
    'egg4',
    'egg5',
    'goldenEgg',
    'luckyEgg',
  ]),
  ...inFolder('seasons', { size: 222 }, [
    'arrow',
    'rose',
    'polaroid',
    'flower',
    'chestFlower',
    'wristFlower',
  ]),
  ...inFolder('seasons', { size: 540, height: 336 }, ['easterTitle']),
  ...inFolder('seasons', { size: 576, height: 474 }, ['nest']),
};

const font = readFileSync(
  join(root, 'node_modules/@expo-google-fonts/inter/800ExtraBold/Inter_800ExtraBold.ttf'),
);

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
const page = await browser.newPage();
const devtools = await page.context().newCDPSession(page);
await devtools.send('Emulation.setDefaultBackgroundColorOverride', { color: { r: 0, g: 0, b: 0, a: 0 } });
for (const [path, { size, height = size, layers, scale = 1, radius = 0 }] of Object.entries(pictures)) {
  const drawings = layers.map((name) => readFileSync(join(root, 'assets/art', `${name}.svg`), 'utf8'));
  await page.setViewportSize({ width: size, height });
  await page.setContent(`
    <style>
      @font-face { font-family: Inter; src: url(data:font/ttf;base64,${font.toString('base64')}) }
      body { margin: 0 }
      main, svg { position: absolute; width: 100%; height: 100% }
      main { overflow: hidden; border-radius: ${radius}px }
      svg:last-child { transform: scale(${scale}) }
    </style>
    <main>${drawings.join('')}</main>`);
  await page.evaluate(() => document.fonts.ready);
  const format = extname(path).slice(1);
  const { data } = await devtools.send('Page.captureScreenshot', { format, quality: 90 });
  writeFileSync(join(root, path), Buffer.from(data, 'base64'));
}
await browser.close();
