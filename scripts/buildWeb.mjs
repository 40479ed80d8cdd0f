import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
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
  });
  const read = (path) => readFileSync(join(root, folder, path), 'utf8');
  const write = (path, text) => writeFileSync(join(root, folder, path), text);

  for (const name of readdirSync(join(root, folder, SCRIPTS))) {
    if (/^__common-/.test(name)) write(`${SCRIPTS}/${name}`, COMPILE_AHEAD + read(`${SCRIPTS}/${name}`));
  }

  const page = read('index.html')
    // The bundler would load what the later parts of the app share before the first screen. Named like this it
    // waits until the first of them is wanted.
    .replace(/<script src="([^"]+__common-[^"]+)" defer><\/script>/, '<meta name="shared-code" content="$1">')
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

/** Cuts a bundle between its modules, into parts of about the same size. */
function splitModules(bundle, count) {
  const parts = [''];
  for (const code of bundle.split(/^(?=__d\()/m)) {
    if (parts.at(-1).length > bundle.length / count) parts.push('');
    parts[parts.length - 1] += code;
  }
  return parts;
}
