import type { Page } from '@playwright/test';
import { badge, openChatWithPast } from './steps/relationshipSteps';
import { button, openBalance } from './steps/walletSteps';
import { expect, test } from './support/fixtures';

/** The user puts the app away, and is back at the same hour of the next day. */
async function sleep(page: Page): Promise<void> {
  await page.clock.fastForward('24:00:00');
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
}

test('the check-in is open again in the morning', async ({ page, service }) => {
  await page.clock.install();
  const { email } = await openBalance(page, service);
  await button(page, 'Check In Today').click();
  const popup = page.getByRole('dialog', { name: 'New user bonus' });
  await button(popup, 'Daily Check-in').click();
  await expect(popup.getByRole('img', { name: 'Checked In' })).toHaveCount(1);

  await service.control('next_day', { email });
  await sleep(page);
  await button(popup, 'Daily Check-in').click();
  await expect(popup.getByRole('img', { name: 'Checked In' })).toHaveCount(2);
});

test('a new day has a page of its own in the diary', async ({ page, service }) => {
  await page.clock.install();
  const past = { level: 30, takenUpTo: 30, days: [0, 1], hasDiary: true };
  await openChatWithPast(page, service, past, ['days_together_diary_guide_seen']);
  await badge(page, 30).click();
  await button(page, '2 days together, 2 days in a row').click();

  // A touch ends the guide and does what it does: it may begin the very scroll that is asked for.
  const guide = page.getByText("Scroll down to view today's diary");
  await expect(guide).toBeVisible();
  await button(page, 'Edit: My Diary Today').click();
  await expect(guide).toBeHidden();
  const field = page.getByRole('textbox', { name: 'My Diary Today' });
  await field.fill('Last night.');
  await sleep(page);
  await expect(field).toHaveValue('');
});

test('last night is no longer called today, and its streak is read again', async ({ page, service }) => {
  await page.clock.install();
  const { email } = await openChatWithPast(page, service, { level: 3, days: [0, 1] });
  await button(page, 'Back').click();
  await page.getByRole('tab', { name: 'Chats', exact: true }).click();
  const row = page.getByRole('link', { name: 'Odalys Fenn' });
  await expect(row).toContainText('2d');
  await expect(row).toContainText(/\d:\d\d$/);
  for (let day = 0; day < 2; day += 1) {
    await service.control('next_day', { email });
    await sleep(page);
  }
  await expect(row).toContainText(/\d\d\/\d\d$/);
  await expect(row).not.toContainText('2d');
});
