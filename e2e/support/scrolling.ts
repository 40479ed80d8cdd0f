import type { Page } from '@playwright/test';

/** Settles when nothing has been scrolled, and no list has changed its length, for some frames on end. */
export const untilStill = (page: Page, frames = 5): Promise<void> =>
  page.evaluate(async (frames) => {
    const places = () =>
      [...document.querySelectorAll('div')]
        .filter((element) => element.scrollTop > 0)
        .map((element) => `${element.scrollTop} of ${element.scrollHeight}`)
        .join();
    for (let still = 0, before = places(); still < frames; ) {
      await new Promise(requestAnimationFrame);
      const now = places();
      still = now === before ? still + 1 : 0;
      before = now;
    }
  }, frames);

/** Turns the wheel, and waits for what comes of it. */
export async function wheel(page: Page, distance: number): Promise<void> {
  await page.mouse.wheel(0, distance);
  await untilStill(page, 3);
}
