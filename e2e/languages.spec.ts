/*
 * Checks what the user reads when the language is not English: that every page is translated and
 * fits, that long words leave room for what is beside them, and that a choice of language takes
 * hold. The language is changed either at the service, followed by a reload, or through the app's
 * own list. Expected labels are taken from the translation tables by their English keys, so the
 * tests follow a table when its wording changes.
 */
import type { Page } from '@playwright/test';
import { deTranslation as de } from '#/i18n/tables/de';
import { fiTranslation as fi } from '#/i18n/tables/fi';
import { filTranslation as fil } from '#/i18n/tables/fil';
import { itTranslation as it } from '#/i18n/tables/it';
import { jaTranslation as ja } from '#/i18n/tables/ja';
import { plTranslation as pl } from '#/i18n/tables/pl';
import { VISITOR } from '../phone-tests/routes';
import { ODALYS } from './steps/chatSteps';
import { button } from './steps/profileSteps';
import { openChatWithPast } from './steps/relationshipSteps';
import { choice } from './steps/settingsSteps';
import {
  everyPage,
  findNavigation,
  findOverhangs,
  openPage,
  shownBy,
  startVisits,
} from './support/everyPage';
import { expect, test } from './support/fixtures';
import { bracketed, speakMadeUpLanguage, tableFile, watchForUntranslated } from './support/madeUpLanguage';

const expectLanguage = (page: Page, code: string) =>
  expect(page.locator('html')).toHaveAttribute('lang', code);

test.describe('in a made-up language', () => {
  test.use({ viewport: { width: 320, height: 568 } });

  /** Names, labels that no language changes, and dates. */
  const SAME_EVERYWHERE = new RegExp(
    `^(${[
      'Wexly|Discord|Twitter|Instagram|Tiktok|Youtube|Facebook',
      'LV|UID|Step',
      // The preview of a letter sets the cells of its table in one line.
      'Field Aim for.*',
      // How a letter begins, with the name filled in.
      'Dear demo',
      '(Jan|Feb|Mar|Mär|Apr|Ma[iy]|Jun|Jul|Aug|Sep|O[ck]t|Nov|De[cz])\\p{L}*|[AP]M|\\w+ ago',
    ].join('|')})$`,
    'u',
  );

  test('every page is translated and fits a small window', async ({ page, service }) => {
    test.slow();
    await speakMadeUpLanguage(page);
    // The pattern is anchored at both ends, so a text is excused when it matches as a whole:
    // "Step" passes, "Step back" does not.
    const findUntranslated = watchForUntranslated(page, SAME_EVERYWHERE);
    const token = await service.signIn(VISITOR);
    // The page will call itself German, while its texts are expected in the brackets of the
    // made-up language.
    await service.call('/user/set_language', { language_code: 'de' }, token);
    try {
      await startVisits(page, service);
      await expectLanguage(page, 'de');
      for (const visit of everyPage) {
        await test.step(visit.title, async () => {
          await openPage(page, visit);
          // The copy keeps the visit as it is and changes just the text to look for into its
          // bracketed form.
          await expect(shownBy(page, { ...visit, shows: bracketed(visit.shows) })).toBeVisible();
          // Both searches are polled until they find nothing, which gives a page time to settle;
          // on failure the list shows what was left over.
          await expect.poll(findUntranslated, visit.title).toEqual([]);
          await expect.poll(() => findOverhangs(page), visit.title).toEqual([]);
        });
      }
    } finally {
      // Later flows of this worker use the same account.
      await service.call('/user/set_language', { language_code: 'en' }, token);
    }
  });
});

test.describe('on a narrow phone', () => {
  test.use({ viewport: { width: 360, height: 640 } });

  test('long words keep clear of the buttons beside them, and a long row begins where the user is', async ({
    page,
    service,
  }) => {
    const { token } = await openChatWithPast(page, service, { level: 85 });
    // The language changes at the service, behind the page's back, so a reload is needed to see
    // it. The wait for the lang attribute keeps the next step from looking for words too early.
    const speak = async (language_code: string) => {
      await service.call('/user/set_language', { language_code }, token);
      await page.reload();
      await expectLanguage(page, language_code);
    };
    await speak('fil');
    await button(page, fil['Voice input']!).click();
    const label = await page.getByText(fil['Hold to talk']!).boundingBox();
    const keyboard = await button(page, fil.Keyboard!).boundingBox();
    // The right edge of the label may touch the button but not pass it: a label at 90 that is 150
    // wide ends at 240, so the button must begin at 240 or beyond.
    expect(label!.x + label!.width).toBeLessThanOrEqual(keyboard!.x);

    await speak('pl');
    await page.getByRole('button', { name: pl['Relationship Level']! }).click();
    // A ratio of 1 asks for the whole word inside the window; without it a visible sliver would
    // do.
    await expect(page.getByText(pl.Fated!, { exact: true })).toBeInViewport({ ratio: 1 });

    // The reload in speak has emptied the window object, so the navigation must be found anew
    // before it is used.
    await page.waitForFunction(findNavigation);
    await page.evaluate(() => window.appNavigation.navigate('NotificationStack'));
    const readAll = await button(page, pl['All Read']!).boundingBox();
    expect(readAll!.height, 'one line').toBeLessThan(25);
  });
});

test.describe('in Austria', () => {
  // The browser asks for Austrian German, and the app is expected to settle on plain "de".
  test.use({ locale: 'de-AT' });

  /** Opens the list of languages over whatever is open. */
  async function mark(page: Page, language: string): Promise<void> {
    await page.waitForFunction(findNavigation);
    await page.evaluate(() => window.appNavigation.navigate('SettingStack', { screen: 'Language' }));
    await choice(page, language).click();
  }

  async function confirm(page: Page, done: string): Promise<void> {
    // The wait begins before the click, or a quick answer could be missed. The list must also have
    // closed, which the missing "English" row shows, before the next choice opens it again.
    const readBack = page.waitForResponse('**/user/info');
    await button(page, done).click();
    await (await readBack).finished();
    await expect(choice(page, 'English')).toHaveCount(0);
  }

  test('the app starts in German, and follows each choice: at once, after a reload, in haste, offline', async ({
    page,
    context,
    service,
  }) => {
    await page.goto('/');
    await expect(button(page, de['Continue with Email']!)).toBeVisible();
    await expectLanguage(page, 'de');

    const email = `${crypto.randomUUID()}@wexly.test`;
    // The account gets its language before the page signs in, so the chat is expected in German
    // from its first showing.
    await service.call('/user/set_language', { language_code: 'de' }, await service.signIn(email));
    await service.signInPage(page, email);
    await page.goto(`/chat/detail?characterId=${ODALYS}`);
    await expect(button(page, de['More tools']!)).toBeVisible();

    await mark(page, '日本語');
    await confirm(page, de.Done!);
    await expect(button(page, ja['More tools']!)).toBeVisible();
    // After a reload nothing is left in memory, so Japanese must come from what was stored.
    await page.reload();
    await expect(button(page, ja['More tools']!)).toBeVisible();
    await expectLanguage(page, 'ja');

    // The tables of the first four arrive after that of the fifth.
    let release = () => {};
    // A promise runs its function at once, so release already holds the real resolver when the
    // first route is set up.
    const late = new Promise<void>((resolve) => {
      release = resolve;
    });
    const overtaken = { Dansk: 'da', Svenska: 'sv', Español: 'es', Français: 'fr' };
    for (const [language, code] of Object.entries(overtaken)) {
      await page.route(tableFile(code), (route) => late.then(() => route.continue()));
      await mark(page, language);
      // The table just chosen is still held back, so the screen has stayed Japanese and the button
      // is found by its Japanese name.
      await confirm(page, ja.Done!);
    }
    await mark(page, 'Italiano');
    await confirm(page, ja.Done!);
    await expect(button(page, it['More tools']!)).toBeVisible();
    // These waits must be in place before the release, or an early table would slip by and the
    // test would hang.
    const arrived = Object.values(overtaken).map((code) => page.waitForResponse(tableFile(code)));
    release();
    await Promise.all(arrived);

    await mark(page, 'Suomi');
    // Marking a row changes nothing until it is confirmed. That the page is still Italian also
    // shows that the four late tables did not replace the last choice.
    await expectLanguage(page, 'it');
    await context.setOffline(true);
    // Not done through confirm, which would wait for an answer that cannot come offline. The
    // Finnish table cannot be loaded either, so English shows until the connection is back.
    await button(page, it.Done!).click();
    await expect(button(page, 'More tools')).toBeVisible();
    await context.setOffline(false);
    await expect(button(page, fi['More tools']!)).toBeVisible();
  });
});
