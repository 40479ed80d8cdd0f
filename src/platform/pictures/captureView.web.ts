import type { View } from 'react-native';

const SCALE = 3;

/** The phone's library has a browser side, but that knows neither `object-fit` nor blur. */
export async function captureView(view: View): Promise<string> {
  const { createContext, domToBlob } = await import('modern-screenshot');
  const element = view as unknown as HTMLElement;
  const context = await createContext(element, { scale: SCALE, timeout: 5000, autoDestruct: true });
  // Fonts with many letters come in hundreds of files. The library would put all of them into the picture.
  for (const { cssText } of facesWithout(element.textContent)) context.fontCssTexts.set(cssText, '\n');
  const picture = await domToBlob(context);
  return URL.createObjectURL(picture);
}

export const releaseCapture = (uri: string): void => URL.revokeObjectURL(uri);

/** The page's font faces that have none of these letters. No page may look into another site's style sheet. */
function facesWithout(text: string): CSSFontFaceRule[] {
  const letters = [...new Set(text)].map((letter) => letter.codePointAt(0)!);
  const hasLetterIn = (range: string) => {
    const [first = 0, last = first] = range
      .replace(/U\+/i, '')
      .split('-')
      .map((end) => Number.parseInt(end, 16));
    return letters.some((letter) => first <= letter && letter <= last);
  };
  return [...document.styleSheets]
    .filter(({ href }) => !href || new URL(href).origin === location.origin)
    .flatMap((sheet) => [...sheet.cssRules])
    .filter((rule) => rule instanceof CSSFontFaceRule)
    .filter(({ style }) => {
      const ranges = style.getPropertyValue('unicode-range');
      return !!ranges && !ranges.split(',').some(hasLetterIn);
    });
}
