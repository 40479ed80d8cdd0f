import { askForScripts } from '#/platform/webView/askForScripts';
import { expect, test } from './support/fixtures';

const readStorage = () =>
  [() => localStorage, () => top!.localStorage, () => document.cookie, () => top!.document].filter((read) => {
    try {
      read();
      return true;
    } catch {
      return false;
    }
  }).length;

test('an inline page speaks with the app, reads nothing of it, and no frame inside speaks for it', async ({
  page,
}) => {
  await page.goto('/gallery?demo=Web view');
  const inline = page.getByTitle('Inline page').contentFrame();
  const inside = inline.getByTitle('Inside').contentFrame();
  expect(await inline.locator('body').evaluate(readStorage)).toBe(0);

  await inside.locator('body').evaluate(() => {
    for (const target of [parent, top!]) {
      const { port1, port2 } = new MessageChannel();
      target.postMessage('Forged', '*', [port2]);
      port1.postMessage('textForged');
    }
  });
  await inline.getByRole('link').click();
  await inline.getByRole('button', { name: 'Speak' }).click();
  await expect(page.getByRole('log')).toHaveText('Link: https://example.test/ null: Hello from the page');
  await expect(inline.getByText('Nothing heard yet')).toBeVisible();
  await page.getByRole('button', { name: 'Tell the page' }).click();
  await expect(inline.getByText('Hello from the app')).toBeVisible();
});

test('a page that asks gets the start script, and its links are asked about', async ({ page, service }) => {
  await page.route(
    ({ pathname }) => pathname === '/elsewhere',
    (route) =>
      route.fulfill({
        contentType: 'text/html',
        body: `${askForScripts(service.origin)}<a href="/on">On</a>`,
      }),
  );
  const other = 'http://127.0.0.2:8000';
  await page.goto(`/gallery?demo=Web view&url=${other}/elsewhere`);
  const frame = page.getByTitle('Address').contentFrame();
  await expect(page.getByRole('log')).toHaveText(`${other}: Started`);
  await frame.getByRole('link').click();
  await expect(page.getByRole('log')).toContainText(`Refused: ${other}/on`);

  // The app's own origin is kept from a page that isn't trusted with it.
  await page.goto(`/gallery?demo=Web view&url=${service.origin}/elsewhere`);
  expect(await frame.getByRole('link').evaluate(readStorage)).toBe(0);
});

test('a page that takes the focus from a field of the app is taken out', async ({ page }) => {
  await page.goto('/gallery?demo=Web view');
  const frame = page.getByTitle('Inline page');
  await expect(frame.contentFrame().getByRole('button')).toBeVisible();
  await page.evaluate(() => document.body.prepend(document.createElement('input')));
  const field = page.locator('input').first();
  await field.focus();
  await frame
    .contentFrame()
    .locator('body')
    .evaluate(() => void setInterval(() => window.focus(), 50));
  await expect(frame).toHaveCount(0);
  await expect(field).toBeFocused();
  await page.keyboard.type('Mine');
  await expect(field).toHaveValue('Mine');
});
