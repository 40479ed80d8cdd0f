// `npm test`: types, lint, unit tests, then browser flows through the built app.
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { buildWeb } from './buildWeb.mjs';
import { command, ensureBrowser, ensurePackages, root, run, SetupError, step } from './setup.mjs';

const results = join(root, 'test-results');
const unitResults = join(results, 'unit.json');
const phoneResults = join(results, 'phone.json');
const flowResults = join(results, 'results.json');

const read = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : undefined);

await command(async () => {
  await ensurePackages();
  const CHROMIUM = await ensureBrowser();
  rmSync(results, { recursive: true, force: true });
  mkdirSync(results, { recursive: true });

  await step('Types and texts', 'node', ['scripts/texts.mjs', '--check']);
  await step('Format and lint', 'biome', ['check', '--error-on-warnings', '.']);

  console.log('\nUnit tests');
  const unitCode = await run('jest', ['--silent', '--json', `--outputFile=${unitResults}`], {
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  const unit = read(unitResults);

  await buildWeb();
  console.log('\nBrowser flows');
  const flowCode = await run('playwright', ['test'], {
    env: { CHROMIUM, WEXLY_APP_FOLDER: join(root, 'dist/web') },
  });
  const flows = read(flowResults);

  const passed = (unit?.numPassedTests ?? 0) + (flows?.stats.expected ?? 0) + (flows?.stats.flaky ?? 0);
  const failed = (unit?.numFailedTests ?? 0) + (flows?.stats.unexpected ?? 0);
  console.log(`\n${passed} passed, ${failed} failed`);
  if (unitCode !== 0 || flowCode !== 0) throw new SetupError('Some tests failed; the lines above say which.');
});
