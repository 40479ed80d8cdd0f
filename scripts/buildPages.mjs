// The pages that the app shows in web views are built apart from it. Each entry becomes one HTML text with its
// script and styles inside, in a module that the app loads with import().
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { root, SetupError } from './setup.mjs';

const ENTRIES = 'src/chat/richtext/page/entries';
const GENERATED = join(root, 'src/chat/richtext/generated');

/** What needs the app around it, or would bring the session into a page. */
const OF_THE_APP =
  /^src\/(stores|net|account|platform|i18n)\/|node_modules\/(react-native|expo|zustand|axios|swr)/;

/** Boxes inherit this, so it can't forbid scripts. It keeps a box from loading another page in its own place. */
const POLICY = "frame-src 'none'; form-action 'none'; base-uri 'none'; object-src 'none'";

/** The app waits for a page that has begun, and replaces one that stays silent. */
const SIGN_OF_LIFE = `<script>wexlyHost.post('{"type":"WEXLY_DOM_STARTED"}')</script>`;

const pageOf = (script, styles) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${POLICY}">
${SIGN_OF_LIFE}
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>${styles}</style>
<body><div id="root"></div><script>${script}</script></body>
</html>`;

const withoutTheApp = {
  name: 'without the app',
  setup(build) {
    build.onLoad({ filter: /./ }, ({ path }) => {
      const file = path.slice(root.length + 1).replaceAll('\\', '/');
      return OF_THE_APP.test(file) ? { errors: [{ text: `A page can't import ${file}` }] } : undefined;
    });
  },
};

export async function buildPages() {
  const { build } = await import('esbuild');
  const { outputFiles } = await build({
    absWorkingDir: root,
    entryPoints: [`${ENTRIES}/*.tsx`],
    outdir: GENERATED,
    write: false,
    bundle: true,
    minify: true,
    jsx: 'automatic',
    target: 'chrome100',
    tsconfigRaw: {},
    alias: { '#': './src' },
    define: { 'process.env.NODE_ENV': '"production"' },
    plugins: [withoutTheApp],
  }).catch(() => {
    throw new SetupError('The pages for web views could not be built. The lines above say why.');
  });

  mkdirSync(GENERATED, { recursive: true });
  for (const script of outputFiles.filter(({ path }) => path.endsWith('.js'))) {
    const name = basename(script.path, '.js');
    const styles = outputFiles.find(({ path }) => basename(path) === `${name}.css`);
    // Behind "<!--" a browser may overlook the end of a script.
    const html = pageOf(script.text.replaceAll('<!--', '\\x3C!--'), styles?.text ?? '');
    const module = `// Made by scripts/buildPages.mjs.\nexport const html: string = ${JSON.stringify(html)};\n`;
    const file = join(GENERATED, `${name}.ts`);
    if (!existsSync(file) || readFileSync(file, 'utf8') !== module) writeFileSync(file, module);
  }
}
