/** The same families as in app.config.ts. */
const files: Record<string, string> = {
  SpaceMono: require('@expo-google-fonts/space-mono/400Regular/SpaceMono_400Regular.ttf'),
  RobotoItalic: require('@expo-google-fonts/roboto/400Regular_Italic/Roboto_400Regular_Italic.ttf'),
  RobotoBoldItalic: require('@expo-google-fonts/roboto/700Bold_Italic/Roboto_700Bold_Italic.ttf'),
  HelveticaNeueBoldItalic: require('@expo-google-fonts/arimo/700Bold_Italic/Arimo_700Bold_Italic.ttf'),
  Inter: require('@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf'),
  Inter_Black_Italic: require('@expo-google-fonts/inter/900Black_Italic/Inter_900Black_Italic.ttf'),
};

/**
 * The phone's own font, which all sizes are made for. Texts name it after those of the common systems, so only
 * a browser that has none of them fetches it; its last resort is often a much wider one.
 */
const roboto = [
  {
    weight: '400',
    name: 'Roboto',
    url: require('@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf'),
  },
  {
    weight: '700',
    name: 'Roboto Bold',
    url: require('@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf'),
  },
];

/** The browser fetches a font when a text first asks for it, and shows another one until then. */
const faceOf = (rules: string) => `@font-face{${rules};font-display:swap}`;

const robotoFaces = roboto
  .map(({ weight, name, url }) =>
    faceOf(`font-family:Roboto;font-weight:${weight};src:local("${name}"),url("${url}")`),
  )
  .join('');

export function registerFonts(): void {
  const style = document.createElement('style');
  const others = Object.entries(files).map(([family, url]) =>
    faceOf(`font-family:${family};src:url("${url}")`),
  );
  style.textContent = others.join('') + robotoFaces;
  document.head.append(style);
  awaitLetters('U+E00-E7F,U+2E80-D7FF,U+FF00-FFEF', scripts);
  awaitLetters('U+2600-27BF,U+2B50,U+1F300-1FAFF', ['emoji']);
}

/** The fonts that scripts/copyFonts.mjs serves, each with a letter that no other of them has. */
const extraFonts = { kr: '한', thai: 'ก', jp: '込', tc: '嗎', emoji: '🔥' };
type ExtraFont = keyof typeof extraFonts;
const scripts: ExtraFont[] = ['kr', 'thai', 'jp', 'tc'];
const sheets = new Map<ExtraFont, HTMLLinkElement>();

/** Nothing is fetched or tried for these letters until the first text needs one: an empty face tells when. */
function awaitLetters(unicodeRange: string, fonts: ExtraFont[]): void {
  const lookout = new FontFace('Helvetica', 'url(about:invalid)', { unicodeRange, weight: '100 900' });
  document.fonts.add(lookout);
  lookout.loaded.catch(() => {
    document.fonts.delete(lookout);
    for (const font of fonts.filter(isLacking)) {
      const link = document.createElement('link');
      Object.assign(link, { rel: 'stylesheet', href: `/fonts/${font}.css` });
      sheets.set(font, document.head.appendChild(link));
    }
    preferHanShapes();
  });
}

const isLacking = (font: ExtraFont): boolean => draw(extraFonts[font]) === draw('\uffff');

/** A letter as the system's fonts draw it. One that they lack looks like any other that they lack. */
function draw(letter: string): string {
  const canvas = Object.assign(document.createElement('canvas'), { width: 24, height: 24 });
  const context = canvas.getContext('2d')!;
  context.font = '20px sans-serif';
  context.fillText(letter, 0, 20);
  return canvas.toDataURL();
}

const hanFont = () => (document.documentElement.lang === 'ja' ? 'jp' : 'tc');

/** Japanese and Chinese share letters and shape them differently. The last sheet wins. */
function preferHanShapes(): void {
  const sheet = sheets.get(hanFont());
  if (sheet?.nextElementSibling) document.head.append(sheet);
}

/** The app's own order. A browser's "system-ui" may be the wide font that Roboto is there to avoid. */
const appFonts = '-apple-system,BlinkMacSystemFont,"Segoe UI",Roboto';

/**
 * The same fonts for a page in a frame, which has none of the app's. `--app-font` names them, those for scripts
 * first: behind a font of the system, Chromium fetches them and doesn't draw the text anew.
 */
export function pageFonts(): string {
  const needsScripts =
    scripts.some((font) => sheets.has(font)) || /^(ja|ko|th|zh)/.test(document.documentElement.lang);
  const fonts: ExtraFont[] = needsScripts ? [...scripts, 'emoji'] : ['emoji'];
  const links = fonts
    .filter(isLacking)
    .sort((a, b) => Number(a === hanFont()) - Number(b === hanFont()))
    .map((font) => `<link rel="stylesheet" href="/fonts/${font}.css">`)
    .join('');
  const names = links ? `Helvetica,${appFonts}` : appFonts;
  return `${links}<style>${robotoFaces}:root{--app-font:${names}}</style>`;
}

export function setPageLanguage(language: string): void {
  document.documentElement.lang = language;
  preferHanShapes();
}

export const withFallback = (family: string) => `${family}, System`;

export function fetchFont(family: string): void {
  // Without it texts are drawn in another font.
  document.fonts.load(`16px ${family}`).catch(() => {});
}
