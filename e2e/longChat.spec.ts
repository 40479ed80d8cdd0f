import type { Page } from '@playwright/test';
import { ODALYS, retell, say, scrollTo, talk } from './chatSteps';
import { expect, type Service, test } from './fixtures';

/** Opens a chat in which the user has said "Message 1" and so on, each with its answer. */
async function openLongChat(page: Page, service: Service, count: number, query = ''): Promise<void> {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await talk(service, email, count);
  await service.signInPage(page, email);
  await page.goto(`/chat/detail?characterId=${ODALYS}${query}`);
}

test('older messages come as the reader goes up, every one of them', async ({ page, service }) => {
  await openLongChat(page, service, 35);
  await expect(page.getByText('Message 35.', { exact: true })).toBeInViewport();
  for (const index of [30, 24, 18, 12, 6, 1]) await scrollTo(page, `Message ${index}.`, -150);
  await scrollTo(page, 'Message 2.', 150);
  await scrollTo(page, 'Message 35.', 400);
});

test('a search leads to its message, and on from there without a gap', async ({ page, service }) => {
  await openLongChat(
    page,
    service,
    40,
    '&jumpFromSearch=true&searchFocusSequence=12&searchFocusQuery=MESSAGE',
  );
  // The word that was searched for is marked for a moment.
  await expect(page.getByText('Message', { exact: true })).toHaveCSS('background-color', 'rgb(242, 165, 49)');
  await expect(page.getByText('Message 6.', { exact: true })).toBeInViewport();
  for (const index of [10, 15, 20, 25, 30, 35, 40]) await scrollTo(page, `Message ${index}.`, 150);
});

test('a reader who scrolls up is left in peace, and finds the reply at the end', async ({
  page,
  service,
}) => {
  await openLongChat(page, service, 12);
  await expect(page.getByText('Message 12.', { exact: true })).toBeInViewport();
  await say(page, 'And now?');
  await expect(page.getByText('And now?')).toBeInViewport();
  await scrollTo(page, 'Message 9.', -100);
  const place = () =>
    page.getByText('Message 9.', { exact: true }).evaluate((it) => it.getBoundingClientRect().y);
  await page.waitForTimeout(300);
  const before = await place();
  await page.waitForTimeout(2500);
  expect(Math.abs((await place()) - before)).toBeLessThan(2);
  await scrollTo(page, 'And now?', 300);
  for (let i = 0; i < 5; i += 1) await page.mouse.wheel(0, 300);
  await expect(retell(page)).toBeInViewport();
});
