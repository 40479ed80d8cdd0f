// `npm run texts`: every key that the app looks up, with its English text and the files that use it.
// `npm run texts de`: what that language's table lacks, and what it holds in vain.
// With `--check`: the types, under which a lookup that can't be traced to a key is an error.
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildPages } from './buildPages.mjs';
import { command, ensurePackages, root, run, SetupError } from './setup.mjs';

async function readTable(language) {
  const file = join(root, `src/i18n/tables/${language}.ts`);
  if (!existsSync(file)) return {};
  const { require } = await import('tsx/cjs/api');
  return Object.values(require(file, import.meta.url))[0];
}

async function check({ keys, faults }) {
  const folder = join(root, 'dist/texts');
  mkdirSync(folder, { recursive: true });
  const union = [...keys.keys()].map((key) => JSON.stringify(key)).join('\n| ');
  writeFileSync(
    join(folder, 'found.d.ts'),
    `export {};\ndeclare module '#/i18n/translate' { interface FoundTexts { keys: ${union} } }`,
  );
  writeFileSync(
    join(folder, 'tsconfig.json'),
    JSON.stringify({ extends: '../../tsconfig.json', files: ['found.d.ts'] }),
  );
  for (const fault of faults) console.error(fault);
  if ((await run('tsc', ['--project', folder])) !== 0 || faults.length > 0) {
    throw new SetupError(
      'Where the lines above name a TextKey: give `t` a literal, or a key marked with i18nKey.',
    );
  }
}

async function list({ keys }, language) {
  const english = await readTable('en');
  const table = language ? await readTable(language) : {};
  for (const [key, files] of keys) {
    if (Object.hasOwn(table, key)) continue;
    const text = Object.hasOwn(english, key) ? ` = ${JSON.stringify(english[key])}` : '';
    console.log(`${JSON.stringify(key)}${text}\t${[...files].join(' ')}`);
  }
  for (const key of Object.keys(table)) {
    if (!keys.has(key)) console.log(`Left over: ${JSON.stringify(key)}`);
  }
}

await command(async () => {
  await ensurePackages();
  await buildPages();
  const { findTexts } = await import('./findTexts.mjs');
  const [wish] = process.argv.slice(2);
  await (wish === '--check' ? check(findTexts()) : list(findTexts(), wish));
});
