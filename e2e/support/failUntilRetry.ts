import type { Page, Route } from '@playwright/test';

/**
 * Calls of a path get this answer until "Retry" is tapped, however often the app tries by itself before that.
 * Gives the tap.
 */
export async function failUntilRetry(page: Page, path: string, answer: Parameters<Route['fulfill']>[0]) {
  let isOver = false;
  // It stays in place: a call that comes while a route is taken away may never be answered.
  await page.route(`**${path}*`, async (route) => {
    const isTapped = isOver || (await page.evaluate(() => 'isRetryTapped' in window));
    await (isTapped ? route.fallback() : route.fulfill(answer));
  });
  return async () => {
    await page.evaluate(() =>
      addEventListener('click', () => Object.assign(window, { isRetryTapped: true }), {
        capture: true,
        once: true,
      }),
    );
    await page.getByRole('button', { name: 'Retry', exact: true }).click();
    isOver = true;
    await page.evaluate(() => Reflect.deleteProperty(window, 'isRetryTapped'));
  };
}
