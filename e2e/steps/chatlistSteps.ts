import type { Locator, Page } from '@playwright/test';

/** Uncovers a row's actions. */
export async function swipe(page: Page, target: Locator): Promise<void> {
  const { x, y, width, height } = (await target.boundingBox())!;
  await page.mouse.move(x + width - 40, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + 40, y + height / 2, { steps: 10 });
  await page.mouse.up();
}
