import type { Page } from '@playwright/test';
import { button, signUp } from './steps/profileSteps';
import { expect, type Service, test } from './support/fixtures';
import { expectNotice } from './support/notices';

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const card = (page: Page, title: string) => page.getByTestId('letter').filter({ hasText: title });
const back = (page: Page) => button(page, 'Back').last().click();

async function openFilled(page: Page, service: Service, query = '') {
  await service.control('fill_inbox', { email: await signUp(page, service) });
  await page.goto(`/chat/letter${query}`);
}

test('the dots of row, tab and bell go as messages are read', async ({ page, service }) => {
  await openFilled(page, service, '?tab=Personal');
  for (const title of ['being noticed', 'About your feedback', 'Fare Dodger']) {
    await expect(tab(page, 'Personal').getByTestId('dot')).toBeVisible();
    await card(page, title).click();
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
    await back(page);
    await expect(card(page, title)).toBeVisible();
    await expect(card(page, title).getByTestId('dot')).toHaveCount(0);
  }
  await expect(tab(page, 'Personal').getByTestId('dot')).toHaveCount(0);
  await button(page, 'All Read').click();
  await expectNotice(page, 'No unread messages');

  await tab(page, 'System').click();
  await service.fault({ path: '/message/notification/read_all', code: 3, msg: 'Not now' });
  await button(page, 'All Read').click();
  await expectNotice(page, 'Operation Failed');
  await expect(page.getByTestId('dot')).toHaveCount(4);

  const call = await service.hold('/message/notification/read_all');
  await button(page, 'All Read').click();
  await call.reached();
  await tab(page, 'Personal').click();
  await call.release();
  await expectNotice(page, 'All messages marked as read');
  await tab(page, 'System').click();
  await expect(card(page, 'Two new ways')).toBeVisible();
  await expect(page.getByTestId('dot')).toHaveCount(0);

  await back(page);
  await expect(button(page, 'Notification').locator('..').getByTestId('dot')).toHaveCount(0);
  await button(page, 'Notification').click();
  await expect(card(page, 'Two new ways')).toBeVisible();
});

test('a list is fetched page by page, each once', async ({ page, service }) => {
  const asked: number[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/sent_messages')) asked.push(request.postDataJSON().page);
  });
  await openFilled(page, service, '?tab=null&id=null');
  await card(page, 'Two new ways').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    await expect(card(page, 'Welcome to Wexly')).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [50] });
  expect(asked).toEqual([0, 1, 2, 3]);
});

test('a message shows its videos and links; a failed refetch puts its dot back', async ({
  page,
  service,
}) => {
  await openFilled(page, service);
  await expect(card(page, 'Two new ways')).toBeVisible();
  const path = '/user_message_notification/sent_messages';
  // The end of the first page is near: the second one comes by itself.
  const second = page.waitForResponse(
    (reply) => reply.url().endsWith(path) && reply.request().postDataJSON().page === 1,
  );
  await tab(page, 'Personal').click();
  await (await second).finished();
  await expect(card(page, 'being noticed')).toBeVisible();
  await service.fault({ path, code: 3 });
  const status = await service.hold('/message/notification/get_unread_status');
  await card(page, 'being noticed').click();
  await expect(page.getByRole('heading', { name: 'being noticed' })).toBeVisible();
  await status.reached();
  await status.release();
  await back(page);
  await expect(card(page, 'being noticed').getByTestId('dot')).toBeVisible();

  await tab(page, 'System').click();
  await card(page, 'Two new ways').click();
  await expect(page.locator('video[controls]')).toHaveCount(2);
  await page.getByRole('link', { name: 'see your balance' }).click();
  await expect(page).toHaveURL(/user-balance/);
});

test('a new account has an empty inbox', async ({ page, service }) => {
  await signUp(page, service);
  await page.goto('/chat/letter?tab=Engagement');
  await expect(page.getByText("You Don't Have Any Notifications")).toBeVisible();
});

test('an engagement row leads to the comment, the user and the chat', async ({ page, service }) => {
  await service.signInPage(page, 'demo@wexly.test');
  await page.goto('/chat/letter?tab=Engagement');
  const row = page.getByTestId('engagement').filter({ hasText: 'A marble' });
  await row.getByText('replied to your comment').click();
  await expect(page).toHaveURL(/comments/);
  await expect(page.getByText('A marble. A blue one.').filter({ visible: true })).toBeInViewport();
  await back(page);
  await row.getByRole('button').first().click();
  await expect(page).toHaveURL(/user-profile/);
  await back(page);
  await row.getByRole('button', { name: 'Chat' }).click();
  await expect(page).toHaveURL(/chat\/detail\?characterId=[^0]/);
});
