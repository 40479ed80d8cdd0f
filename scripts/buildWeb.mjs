import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root, step } from './setup.mjs';

const SCRIPTS = '_expo/static/js/web';

const change = (file, edit) => writeFileSync(file, edit(readFileSync(file, 'utf8')));

/** Builds the app for the browser into a folder of this project. */
export async function buildWeb(folder = 'dist/web') {
  await step('Building the app', 'expo', ['export', '--platform', 'web', '--output-dir', folder], {
    env: { CI: '1' },
  });

  // A browser compiles a function when it is first called, while the screen waits. With this hint it compiles the
  // whole file as it arrives, on another thread: worth it for the files that every start runs.
  for (const name of readdirSync(join(root, folder, SCRIPTS))) {
    if (!/^(index|__common|Home)-\w+\.js$/.test(name)) continue;
    change(join(root, folder, SCRIPTS, name), (code) => `//# allFunctionsCalledOnLoad\n${code}`);
  }

  // The bundler would load what the later parts of the app share before the first screen. Named like this it
  // waits until the first of them is wanted.
  change(join(root, folder, 'index.html'), (page) =>
    page.replace(
      /<script src="([^"]+__common-[^"]+)" defer><\/script>/,
      '<meta name="shared-code" content="$1">',
    ),
  );
}
