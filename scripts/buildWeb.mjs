import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root, step } from './setup.mjs';

/** Builds the app for the browser into a folder of this project. */
export async function buildWeb(folder = 'dist/web') {
  await step('Building the app', 'expo', ['export', '--platform', 'web', '--output-dir', folder], {
    env: { CI: '1' },
  });
  // The bundler would load what the later parts of the app share before the first screen. Named like this it
  // waits until the first of them is wanted.
  const file = join(root, folder, 'index.html');
  const page = readFileSync(file, 'utf8');
  writeFileSync(
    file,
    page.replace(
      /<script src="([^"]+__common-[^"]+)" defer><\/script>/,
      '<meta name="shared-code" content="$1">',
    ),
  );
}
