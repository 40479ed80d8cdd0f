import type { Locator, Page } from '@playwright/test';
import { button, openBalance } from './steps/walletSteps';
import { everyPage, openPage, startVisits } from './support/everyPage';
import { expect, type Service, test } from './support/fixtures';

async function open(page: Page, demo: string, name: string): Promise<Locator> {
  await page.goto(`/gallery?demo=${demo}`);
  await page.getByRole('button', { name, exact: true }).click();
  const dialog = page.getByRole('dialog');
  await expect(dialog).toBeInViewport();
  return dialog;
}

test('a dialog holds the keyboard and gives it back; Escape closes it', async ({ page }) => {
  const dialog = await open(page, 'Dialogs', 'In a character’s colour, as an overlay');
  const opener = page.getByRole('button', { name: 'In a character’s colour' });
  for (const name of ['Cancel', 'Start from here', 'Close', 'Cancel']) {
    await page.keyboard.press('Tab');
    await expect(dialog.getByRole('button', { name })).toBeFocused();
  }
  await page.keyboard.press('Escape');
  await expect(dialog).toBeHidden();
  await expect(opener).toBeFocused();
});

test("a browser's Back closes what is open, also on the first page, and only then leaves", async ({
  page,
}) => {
  for (const name of ['Confirmation', 'In a character’s colour, as an overlay']) {
    const dialog = await open(page, 'Dialogs', name);
    await page.goBack();
    await expect(dialog).toBeHidden();
    await page.getByRole('button', { name, exact: true }).click();
    await dialog.getByRole('button', { name: 'Cancel' }).click();
    await expect(dialog).toBeHidden();
    await page.goBack();
    await expect(page).not.toHaveURL(/Dialogs/);
  }
});

test('every kind of Back closes a question and nothing else; its answer may leave the page', async ({
  page,
  service,
}) => {
  // As Firefox tells of all steps.
  await page.addInitScript(() =>
    Object.defineProperty(NavigateEvent.prototype, 'userInitiated', { value: false }),
  );
  // Soon after its start the app chooses the widget's first character. Then there would be nothing to save.
  await service.hold('/user/chatted/character/highest_relationship');
  await startVisits(page, service);
  await page.evaluate(() => window.appNavigation.navigate('SettingStack', { screen: 'Widget' }));
  await expect(page.getByRole('button', { name: 'Apply' })).toBeEnabled();
  const question = page.getByRole('dialog', { name: /unsaved changes/ });
  const ways = [
    () => page.goBack(),
    () => page.keyboard.press('Escape'),
    // What Android's Back does to a browser's own dialog.
    () => question.evaluate((dialog: HTMLDialogElement) => dialog.requestClose()),
  ];
  for (const close of ways) {
    await page.goBack();
    await expect(question).toBeVisible();
    await close();
    await expect(question).toBeHidden();
  }
  await page.goBack();
  await question.getByRole('button', { name: 'Discard' }).click();
  await expect(page).toHaveURL('/');
});

test('a finger that closes a dialog can press another button at once', async ({ page }) => {
  const dialog = await open(page, 'Dialogs', 'Confirmation');
  // Waits until it stands still.
  await dialog.getByRole('button', { name: 'Cancel' }).hover();
  const [cancel, notice] = await Promise.all(
    ['Cancel', 'Notice'].map((name) => page.getByRole('button', { name, exact: true }).boundingBox()),
  );
  for (const { x, y } of [cancel!, notice!]) await page.touchscreen.tap(x + 10, y + 10);
  await expect(dialog.getByText('Save to Profile Page?')).toBeVisible();
});

async function pull(page: Page, dialog: Locator, distance: number): Promise<void> {
  const box = (await dialog.getByText('Row 2').boundingBox())!;
  await page.mouse.move(box.x + 5, box.y + 5);
  await page.mouse.down();
  await page.mouse.move(box.x + 5, box.y + 5 + distance, { steps: 8 });
  await page.mouse.up();
}

test('a drawer springs back from a short pull and closes after a long one', async ({ page }) => {
  const dialog = await open(page, 'Drawers', 'As tall as its content');
  const row = dialog.getByText('Row 3');
  // Waits until it stands still.
  await row.hover();
  const before = (await row.boundingBox())!.y;
  await pull(page, dialog, 100);
  await expect.poll(async () => (await row.boundingBox())?.y).toBe(before);
  await pull(page, dialog, 101);
  await expect(dialog).toBeHidden();
});

test('a field that waits below the window can’t scroll the app away', async ({ page }) => {
  await page.goto('/gallery');
  await expect(page.getByRole('button').first()).toBeVisible();
  const scrolled = await page.evaluate(() => {
    const field = document.createElement('input');
    field.style.cssText = 'position: fixed; top: 110%';
    document.body.append(field);
    field.focus();
    return document.documentElement.scrollTop + document.body.scrollTop;
  });
  expect(scrolled).toBe(0);
});

for (const [place, text, open] of [
  [
    'the dialog that it is about',
    'Set as background',
    async (page: Page, service: Service) => {
      await startVisits(page, service);
      await openPage(page, everyPage.find(({ path }) => path.at(-1) === 'Moments')!);
      await page.getByTestId('moment').last().click();
      return page.getByRole('checkbox', { name: 'Set as background' });
    },
  ],
  [
    'a window that opened later',
    'Not now',
    async (page: Page, service: Service) => {
      await openBalance(page, service);
      await button(page, 'Check In Today').click();
      await service.fault({ path: '/checkin', code: 3, msg: 'Not now' });
      return button(page.getByRole('dialog'), 'Daily Check-in');
    },
  ],
] as const) {
  test(`a toast stands above ${place}`, async ({ page, service }) => {
    const cause = await open(page, service);
    await expect(cause).toBeEnabled();
    // It goes after two seconds, which pass only as they are looked at.
    await page.clock.install();
    await page.clock.pauseAt(Date.now() + 10_000);
    await cause.click();
    const toast = page.locator('[aria-live]').getByText(text);
    // It is there a moment before it begins to show.
    const isOnTop = async () => {
      await page.clock.runFor(50);
      return toast.evaluate((element) => {
        // A toast takes no touches, and so would not be found.
        element.style.pointerEvents = 'auto';
        const { x, y, width, height } = element.getBoundingClientRect();
        return document.elementFromPoint(x + width / 2, y + height / 2) === element;
      });
    };
    await expect.poll(isOnTop).toBe(true);
  });
}
