/*
 * Fills in the gallery's long form to check its line count, then shrinks the window to see that a
 * focused input is scrolled into the part that is left.
 */
import { expect, test } from './support/fixtures';

test('a long form counts lines, and keeps the focused input above the keyboard', async ({ page }) => {
  await page.goto('/gallery?demo=Long form');
  await expect(page.getByText('Lines: 2')).toBeVisible();
  // The empty second line counts too, which makes five.
  await page.getByLabel('Story').fill('One\n\nThree\nFour\nFive');
  await expect(page.getByText('Lines: 5')).toBeVisible();

  const lowerEdge = (label: string) =>
    page.getByLabel(label, { exact: true }).evaluate((input) => input.getBoundingClientRect().bottom);
  await page.getByLabel('Secret').tap();
  // What a keyboard does to a phone's browser.
  await page.setViewportSize({ width: 375, height: 500 });
  // In a window 500 high this leaves at least 89 pixels below the input. It is polled because the
  // scrolling takes time.
  await expect.poll(() => lowerEdge('Secret')).toBeLessThanOrEqual(411);
  await page.getByLabel('Motto').focus();
  await expect.poll(() => lowerEdge('Motto')).toBeLessThanOrEqual(411);
});
