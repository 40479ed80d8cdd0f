// `npm test`: types, lint, unit tests, the app with the phone's files, then browser flows through the built app.
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { buildPages } from './buildPages.mjs';
import { buildWeb } from './buildWeb.mjs';
import { command, ensureBrowser, ensurePackages, root, run, SetupError, step } from './setup.mjs';

const results = join(root, 'test-results');
const flowResults = join(results, 'results.json');

const read = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : undefined);

async function runJest(title, config) {
  console.log(`\n${title}`);
  const file = join(results, config.replace(/config\.js$/, 'json'));
  const code = await run('jest', ['--config', config, '--silent', '--json', `--outputFile=${file}`], {
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  const { numPassedTests: passed = 0, numFailedTests: failed = 0 } = read(file) ?? {};
  return { code, passed, failed };
}

/** The flows that failed once, each with the trace of that try. */
const secondTries = ({ suites = [], specs = [] } = {}) => [
  ...specs.flatMap(({ file, title, tests }) =>
    tests
      .filter(({ status }) => status === 'flaky')
      .map(({ results: [first] }) => {
        const trace = first.attachments.find(({ name }) => name === 'trace');
        return `${file} › ${title}\n  ${trace?.path ?? 'no trace'}`;
      }),
  ),
  ...suites.flatMap(secondTries),
];

await command(async () => {
  await ensurePackages();
  await buildPages();
  const CHROMIUM = await ensureBrowser();
  rmSync(results, { recursive: true, force: true });
  mkdirSync(results, { recursive: true });

  await step('Types and texts', 'node', ['scripts/texts.mjs', '--check']);
  await step('Format and lint', 'biome', ['check', '--error-on-warnings', '.']);

  const unit = await runJest('Unit tests', 'jest.config.js');
  const phone = await runJest('On the phone', 'jest.phone.config.js');

  await buildWeb();
  console.log('\nBrowser flows');
  const flowCode = await run('playwright', ['test'], {
    env: { CHROMIUM, WEXLY_APP_FOLDER: join(root, 'dist/web') },
  });
  const flows = read(flowResults);

  const passed = unit.passed + phone.passed + (flows?.stats.expected ?? 0) + (flows?.stats.flaky ?? 0);
  const failed = unit.failed + phone.failed + (flows?.stats.unexpected ?? 0);
  for (const title of secondTries(flows)) console.log(`\nPassed only at its second try: ${title}`);
  console.log(`\n${passed} passed, ${failed} failed`);
  if (unit.code !== 0 || phone.code !== 0 || flowCode !== 0)
    throw new SetupError('Some tests failed; the lines above say which.');
});
