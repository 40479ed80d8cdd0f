// A language that only tests have: every English text in brackets and a third longer. The page gets it in
// place of the German table.
import type { Page } from '@playwright/test';
import { deTranslation } from '#/i18n/tables/de';
import { enTranslation } from '#/i18n/tables/en';

export const tableFile = (language: string) => new RegExp(`/${language}-[0-9a-f]+\\.js$`);

const stretch = (text: string) => `⟦${text}${''.padEnd(Math.ceil(text.length / 3) - 2, 'xx xxx')}⟧`;

/** Finds an English text in its brackets too, also where a number or a mark stands beside them. */
export function bracketed(text: string | RegExp = /./): RegExp {
  const source = typeof text === 'string' ? text.replace(/[.?()]/g, '\\$&') : text.source.replace(/^\^/, '');
  return new RegExp(source.replace(/ |\\[(.]/g, '(?:[x ]*⟧)?$&⟦?'), 'i');
}

export async function speakMadeUpLanguage(page: Page): Promise<void> {
  const table = Object.fromEntries(
    Object.keys(deTranslation).map((key) => [key, stretch(enTranslation[key] ?? key)]),
  );
  await page.route(tableFile('de'), async (route) => {
    const response = await route.fetch();
    const source = await response.text();
    // The file of German dates has the same name.
    if (!source.includes('deTranslation')) return route.fulfill({ response });
    // The bundler's `__d` defines a module: this one keeps its number and gets another body.
    const module = `(g, r, i, a, module) => { module.exports = ${JSON.stringify({ deTranslation: table })} }`;
    const body = `{ const __d = (_, ...rest) => globalThis.__d(${module}, ...rest);\n${source}\n}`;
    await route.fulfill({ contentType: 'text/javascript; charset=utf-8', body });
  });
}

const readTexts = (page: Page): Promise<string[]> =>
  page.evaluate(() =>
    [...document.querySelectorAll('div[dir=auto], [role=heading], [aria-label], [placeholder]')]
      .filter((element) => element.checkVisibility())
      .flatMap((element) => [
        element.matches('div[dir=auto], [role=heading]') ? element.textContent : null,
        element.ariaLabel,
        element.getAttribute('placeholder'),
      ])
      .filter((text) => text !== null),
  );

function outsideBrackets(text: string): string {
  const rest = text.replace(/⟦[^⟦⟧]*⟧/g, '.');
  // A screen may draw a text in pieces, each with one of the brackets.
  return rest === text ? text.replace(/^[^⟦]*⟧|⟦[^⟧]*$/g, '.') : outsideBrackets(rest);
}

/** Gives the function that lists what the page shows without brackets, though the service never said it. */
export function watchForUntranslated(page: Page, allowed: RegExp): () => Promise<string[]> {
  let said = '';
  page.on('response', async (response) => {
    if (!response.url().includes('/api/')) return;
    const answer = await response.text().catch(() => '');
    said += answer;
  });
  // Names are filled into the service's texts and marks taken out of them: three words in a row will do.
  const wasSaid = (phrase: string) =>
    phrase
      .split(' ')
      .some(
        (_, index, words) =>
          index <= Math.max(0, words.length - 3) && said.includes(words.slice(index, index + 3).join(' ')),
      );
  return async () => {
    const phrases = (await readTexts(page)).flatMap(
      (text) => outsideBrackets(text).match(/\p{L}[\p{L} ]*\p{L}/gu) ?? [],
    );
    return [...new Set(phrases)].filter((phrase) => !allowed.test(phrase) && !wasSaid(phrase));
  };
}
