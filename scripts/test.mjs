// `npm test`: types, lint, unit tests, the app with the phone's files, the bundle that ships to phones, then browser
// flows through the built app.
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { buildPages } from './buildPages.mjs';
import { buildWeb } from './buildWeb.mjs';
import { command, ensureBrowser, ensurePackages, root, run, SetupError, step } from './setup.mjs';

const results = join(root, 'test-results');
const flowResults = join(results, 'results.json');

const read = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : undefined);

/** Runs tests that leave their numbers in a file. */
async function runTests(title, name, start) {
  console.log(`\n${title}`);
  const file = join(results, name);
  const code = await start(file);
  const { numPassedTests: passed = 0, numFailedTests: failed = 0 } = read(file) ?? {};
  return { code, passed, failed };
}

const runJest = (title, config) =>
  runTests(title, config.replace(/config\.js$/, 'json'), (file) =>
    run('jest', ['--config', config, '--silent', '--json', `--outputFile=${file}`], {
      stdio: ['ignore', 'ignore', 'inherit'],
    }),
  );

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

  const suites = [
    await runJest('Unit tests', 'jest.config.js'),
    await runJest('On the phone', 'jest.phone.config.js'),
    await runTests('The Android bundle', 'bundle.json', (file) =>
      run('node', ['--import', 'tsx', 'phone-tests/bundle/run.mjs', `--outputFile=${file}`]),
    ),
  ];

  await buildWeb();
  console.log('\nBrowser flows');
  const flowCode = await run('playwright', ['test'], {
    env: { CHROMIUM, WEXLY_APP_FOLDER: join(root, 'dist/web') },
  });
  const flows = read(flowResults);

  const { expected = 0, flaky = 0, unexpected = 0 } = flows?.stats ?? {};
  const passed = suites.reduce((sum, suite) => sum + suite.passed, expected + flaky);
  const failed = suites.reduce((sum, suite) => sum + suite.failed, unexpected);
  for (const title of secondTries(flows)) console.log(`\nPassed only at its second try: ${title}`);
  console.log(`\n${passed} passed, ${failed} failed`);
  if (flowCode !== 0 || suites.some(({ code }) => code !== 0))
    throw new SetupError('Some tests failed; the lines above say which.');
});
