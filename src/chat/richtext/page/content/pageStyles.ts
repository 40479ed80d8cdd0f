import { useLayoutEffect } from 'react';

const IMPORTS_DELAY_MS = 100;
const IMPORT_RULE = /@import\s+(?:url\([^)]*\)|'[^']*'|"[^"]*")[^;]*;/gi;

/** Of the first colour in a style, however it is written, from 0 to 255. */
function brightnessOf(style: string): number {
  const pen = document.createElement('canvas').getContext('2d')!;
  pen.fillStyle = /(?:rgba?|color|(?:ok)?l(?:ab|ch))\(.+?\)/.exec(style)?.[0] ?? 'transparent';
  pen.fillRect(0, 0, 1, 1);
  const [red = 0, green = 0, blue = 0, alpha = 0] = pen.getImageData(0, 0, 1, 1).data;
  return ((red * 0.3 + green * 0.6 + blue * 0.1) * alpha) / 255;
}

/** A sheet may colour the page through its body alone: what the app draws there goes with it. */
function matchColours(): void {
  const root = document.documentElement;
  const look = getComputedStyle(document.body);
  root.toggleAttribute('data-light-ground', brightnessOf(look.backgroundImage + look.backgroundColor) > 128);
  root.toggleAttribute('data-dark-text', brightnessOf(look.color) < 128);
}

/** Rules are an element's text, never markup. */
function styleElement(rules: string, msgId?: string): HTMLStyleElement {
  const element = document.createElement('style');
  element.onload = matchColours;
  element.textContent = rules;
  if (msgId) element.dataset.msgId = msgId;
  return element;
}

const registered = new Set<string>();

/** A message's rules hold for the whole page from now on. Later ones under the same id don't. */
export function ensureGlobalStyles(msgId: string, css: string): void {
  if (registered.has(msgId)) return;
  registered.add(msgId);
  const rules = css.replace(IMPORT_RULE, '').trim();
  const imports = css.match(IMPORT_RULE)?.join('\n');
  if (rules) document.head.append(styleElement(rules, msgId));
  if (imports)
    setTimeout(() => document.head.prepend(styleElement(imports, `${msgId}-imports`)), IMPORTS_DELAY_MS);
}

/** The character's own style sheet, which creators like to wrap in style tags. */
export function useGlobalCss(css = ''): void {
  useLayoutEffect(() => {
    const element = styleElement(css.replace(/<\/?style\b[^>]*>/gi, ''));
    document.head.append(element);
    return () => element.remove();
  }, [css]);
}
