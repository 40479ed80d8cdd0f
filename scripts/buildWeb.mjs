import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { runInNewContext } from 'node:vm';
import { buildPages } from './buildPages.mjs';
import { copyFonts } from './copyFonts.mjs';
import { root, step } from './setup.mjs';

const SCRIPTS = '/_expo/static/js/web';

/**
 * A browser compiles a function when it is first called, while the screen waits. With this line at its top it
 * compiles a whole file as it arrives, on a thread for each file: worth it for what every start runs.
 */
const COMPILE_AHEAD = '//# allFunctionsCalledOnLoad\n';
const ENTRY_PARTS = 3;

/** Builds the app for the browser into a folder of this project. */
export async function buildWeb(folder = 'dist/web') {
  await buildPages();
  copyFonts();
  await step('Building the app', 'expo', ['export', '--platform', 'web', '--output-dir', folder], {
    env: { CI: '1' },
    hint: 'about a minute, the first time up to three',
  });
  const read = (path) => readFileSync(join(root, folder, path), 'utf8');
  const write = (path, text) => writeFileSync(join(root, folder, path), text);

  const bundles = readdirSync(join(root, folder, SCRIPTS))
    .filter((name) => name.endsWith('.js') && !name.startsWith('__'))
    .map((name) => read(`${SCRIPTS}/${name}`));

  const page = read('index.html')
    // The bundler would load what the later parts of the app share before the first screen. Named like this it
    // waits until the first of them is wanted (see importPart.js).
    .replace(/<script src="([^"]+__common-[^"]+)" defer><\/script>/, (_, path) => {
      const shared = read(path);
      write(path, COMPILE_AHEAD + shared);
      return `<meta name="shared-code" content="${path}" data-not-for="${standaloneParts(bundles, shared).join(' ')}">`;
    })
    .replace(/<script src="([^"]+\/index-\w+)\.js" defer><\/script>/, (_, entry) =>
      splitModules(read(`${entry}.js`), ENTRY_PARTS)
        .map((code, index, parts) => {
          // The last part starts the app, and keeps the name by which other files know it.
          const path = index === parts.length - 1 ? `${entry}.js` : `${entry}.${index}.js`;
          write(path, COMPILE_AHEAD + code);
          return `<script src="${path}" defer></script>`;
        })
        .join(''),
    );
  write('index.html', page);
}

/** What a bundle defines, none of which is run. `paths` has the files of what a module asks for with `import()`. */
function modulesOf(bundle) {
  const modules = [];
  const define = (_, id, { paths = {}, ...needs } = {}) =>
    modules.push({ id, needs: Object.values(needs), imports: Object.keys(paths).map(Number) });
  runInNewContext(bundle, { __d: define, __r() {} });
  return modules;
}

/** The ids that `import()` asks for and that stand in a bundle which needs nothing of the shared one. */
function standaloneParts(bundles, sharedBundle) {
  const shared = modulesOf(sharedBundle);
  const parts = bundles.map(modulesOf);
  const sharedIds = new Set(shared.map(({ id }) => id));
  const imported = new Set([shared, ...parts].flat().flatMap(({ imports }) => imports));
  return parts
    .filter((modules) => !modules.some(({ needs }) => needs.some((id) => sharedIds.has(id))))
    .flatMap((modules) => modules.map(({ id }) => id).filter((id) => imported.has(id)))
    .sort((a, b) => a - b);
}

/** Cuts a bundle between its modules, into parts of about the same size. */
function splitModules(bundle, count) {
  const parts = [''];
  for (const code of bundle.split(/^(?=__d\()/m)) {
    if (parts.at(-1).length > bundle.length / count) parts.push('');
    parts[parts.length - 1] += code;
  }
  return parts;
}
