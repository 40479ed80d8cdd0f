// `npm run texts`: every key that the app looks up, with its English text and the files that use it.
// `npm run texts de`: what that language's table lacks, what it holds in vain, and which rules its texts break.
// With `--keys`: the keys alone, as JSON.
// With `--check`: the types, under which a lookup that can't be traced to a key is an error.
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildPages } from './buildPages.mjs';
import { command, ensurePackages, root, run, SetupError } from './setup.mjs';

/** The one export of a file in src/i18n, if the file is there. */
async function read(name) {
  const file = join(root, `src/i18n/${name}.ts`);
  if (!existsSync(file)) return undefined;
  const { require } = await import('tsx/cjs/api');
  return Object.values(require(file, import.meta.url))[0];
}

async function check({ keys, faults }) {
  await buildPages();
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

async function list({ keys }, english, language) {
  const table = (await read(`tables/${language}`)) ?? {};
  for (const [key, files] of keys) {
    if (Object.hasOwn(table, key)) continue;
    const text = Object.hasOwn(english, key) ? ` = ${JSON.stringify(english[key])}` : '';
    console.log(`${JSON.stringify(key)}${text}\t${[...files].join(' ')}`);
  }
  const rules = await read(`check/rules/${language}`);
  if (!rules) return;
  const findFaults = await read('check/findFaults');
  const held = [...keys.keys()].filter((key) => Object.hasOwn(table, key));
  for (const fault of findFaults(table, held, rules)) console.log(fault);
}

await command(async () => {
  const [wish] = process.argv.slice(2);
  // Unit tests ask for the keys, and run with the packages that are there.
  if (wish !== '--keys') await ensurePackages();
  const { findTexts } = await import('./findTexts.mjs');
  const english = await read('tables/en');
  const found = findTexts(english);
  if (wish === '--check') await check(found);
  else if (wish === '--keys') console.log(JSON.stringify([...found.keys.keys()]));
  else await list(found, english, wish);
});
