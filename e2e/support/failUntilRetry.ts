import type { Page, Route } from '@playwright/test';

/**
 * Calls of a path get this answer until "Retry" is tapped, however often the app tries by itself before that.
 * Gives the tap.
 */
export async function failUntilRetry(page: Page, path: string, answer: Parameters<Route['fulfill']>[0]) {
  const address = `**${path}*`;
  await page.route(address, async (route) => {
    const isTapped = await page.evaluate(() => 'isRetryTapped' in window);
    await (isTapped ? route.continue() : route.fulfill(answer));
  });
  return async () => {
    await page.evaluate(() =>
      addEventListener('click', () => Object.assign(window, { isRetryTapped: true }), {
        capture: true,
        once: true,
      }),
    );
    await page.getByRole('button', { name: 'Retry', exact: true }).click();
    await page.unrouteAll({ behavior: 'wait' });
    await page.evaluate(() => Reflect.deleteProperty(window, 'isRetryTapped'));
  };
}
