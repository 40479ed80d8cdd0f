// A browser may have no font for Japanese, Korean, Chinese or Thai. These are served beside the app, each in
// slices by character range with a style sheet that names them; see src/platform/fonts.web.ts.
import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './setup.mjs';

const FOLDER = join(root, 'public/fonts');

/** One of the names that every text asks for after the system's own fonts and Roboto. */
const FAMILY = 'Helvetica';

/** Latin letters, signs and emoji are left to the fonts that have them. */
function isOfTheScripts(range) {
  const first = Number.parseInt(range.slice(2), 16);
  const within = (from, to) => first >= from && first <= to;
  return within(0xe00, 0xe7f) || within(0x2e80, 0xfdff) || within(0xfe10, 0xffef) || first >= 0x20000;
}

export function copyFonts() {
  mkdirSync(FOLDER, { recursive: true });
  for (const font of ['jp', 'kr', 'tc', 'thai']) {
    const source = join(root, `node_modules/@fontsource-variable/noto-sans-${font}`);
    const slices = JSON.parse(readFileSync(join(source, 'unicode.json'), 'utf8'));
    let sheet = '';
    for (const [slice, all] of Object.entries(slices)) {
      const ranges = all.split(',').filter(isOfTheScripts);
      if (ranges.length === 0) continue;
      const file = `noto-sans-${font}-${slice.replace(/[[\]]/g, '')}-wght-normal.woff2`;
      copyFileSync(join(source, 'files', file), join(FOLDER, file));
      sheet += `@font-face{font-family:${FAMILY};font-weight:100 900;font-display:swap;src:url(${file});unicode-range:${ranges}}\n`;
    }
    writeFileSync(join(FOLDER, `${font}.css`), sheet);
    copyFileSync(join(source, 'LICENSE'), join(FOLDER, `${font}.license.txt`));
  }
}
