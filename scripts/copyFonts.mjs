// A browser may have no font for Japanese, Korean, Chinese, Thai or emoji. These are served beside the app, each
// with a style sheet that names its slices by character range; see src/platform/drawing/fonts.web.ts.
import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './setup.mjs';

const FOLDER = join(root, 'public/fonts');

/** One of the names that every text asks for after the system's own fonts and Roboto. */
const FAMILY = 'Helvetica';

/** What each font is there for. Latin letters, signs and emoji are left to the fonts that have them. */
const HAN_AND_KANA = /[\u2e80-\uabff\uf900-\ufaff\ufe30-\uffef\u{20000}-\u{3ffff}]/u;
const SCRIPTS = { jp: HAN_AND_KANA, tc: HAN_AND_KANA, kr: /\p{sc=Hangul}/u, thai: /\p{sc=Thai}/u };

const face = (file, ranges) =>
  `@font-face{font-family:${FAMILY};font-weight:100 900;font-display:swap;src:url(${file});unicode-range:${ranges}}\n`;

const firstLetter = (range) => String.fromCodePoint(Number.parseInt(range.slice('U+'.length), 16));

export function copyFonts() {
  mkdirSync(FOLDER, { recursive: true });
  for (const [font, script] of Object.entries(SCRIPTS)) {
    const source = join(root, `node_modules/@fontsource-variable/noto-sans-${font}`);
    const slices = JSON.parse(readFileSync(join(source, 'unicode.json'), 'utf8'));
    let sheet = '';
    for (const [slice, all] of Object.entries(slices)) {
      const ranges = all.split(',').filter((range) => script.test(firstLetter(range)));
      if (ranges.length === 0) continue;
      const file = `noto-sans-${font}-${slice.replace(/[[\]]/g, '')}-wght-normal.woff2`;
      copyFileSync(join(source, 'files', file), join(FOLDER, file));
      sheet += face(file, ranges);
    }
    writeFileSync(join(FOLDER, `${font}.css`), sheet);
    copyFileSync(join(source, 'LICENSE'), join(FOLDER, `${font}.license.txt`));
  }

  const emoji = join(root, 'node_modules/twemoji-colr-font');
  copyFileSync(join(emoji, 'twemoji.woff2'), join(FOLDER, 'emoji.woff2'));
  writeFileSync(
    join(FOLDER, 'emoji.css'),
    face('emoji.woff2', 'U+200D,U+2600-27BF,U+2B50,U+FE0F,U+1F000-1FAFF'),
  );
  copyFileSync(join(emoji, 'LICENSE'), join(FOLDER, 'emoji.license.txt'));
}
