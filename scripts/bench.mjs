// `npm run bench`: how light and fast the app is. Each file in `bench` is a measure, and prints its lines with
// what they should stay under. `npm run bench start feed` runs only those.
import { readdirSync } from 'node:fs';
import { join, parse } from 'node:path';
import { serve } from './bench/kit/service.mjs';
import { buildWeb } from './buildWeb.mjs';
import { command, ensureBrowser, ensurePackages, root, SetupError } from './setup.mjs';

const measures = readdirSync(join(root, 'scripts/bench'))
  .filter((file) => file.endsWith('.mjs'))
  .map((file) => parse(file).name);

await command(async () => {
  const wanted = process.argv.slice(2);
  if (wanted.some((name) => !measures.includes(name))) {
    throw new SetupError(`The measures are: ${measures.join(', ')}.`);
  }
  await ensurePackages();
  const executablePath = await ensureBrowser();
  if (!process.env.WEXLY_APP_FOLDER) await buildWeb();
  const address = await serve(process.env.WEXLY_APP_FOLDER ?? join(root, 'dist/web'));
  const { chromium } = await import('@playwright/test');
  const browser = await chromium.launch({ executablePath, args: ['--use-fake-device-for-media-stream'] });

  console.log('');
  for (const name of wanted.length > 0 ? wanted : measures) {
    const { measure } = await import(`./bench/${name}.mjs`);
    // One that breaks keeps none of the others from running.
    await command(() => measure(browser, address));
  }
  await browser.close();
});
process.exit();
