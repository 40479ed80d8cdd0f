import type { Page } from '@playwright/test';
import { button } from './steps/chatSettingSteps';
import { ODALYS } from './steps/chatSteps';
import { badge } from './steps/relationshipSteps';
import { expect, type Service, test } from './support/fixtures';
import { expectNotice, otherNotices } from './support/notices';
import { holdUntil } from './support/pressing';

const SEND = '/user/character/relationship/gift/send';

async function openChatAt(page: Page, service: Service, now: string, code: string, quantity: number) {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.control('clock', { now });
  await service.signInPage(page, email);
  await service.control('gifts', { email, code, quantity });
  await service.control('gems', { email, amount: 100 });
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  const sent: number[] = [];
  page.on('request', (request) => {
    if (request.url().includes(SEND)) sent.push(request.postDataJSON().quantity);
  });
  return sent;
}

test('lucky eggs that overlap are counted one by one, and a refused one comes back', async ({
  page,
  service,
}) => {
  await openChatAt(page, service, '2026-04-05T10:00Z', 'gift_lucky_egg', 5);
  const answers = await service.hold(SEND);
  for (const left of [5, 4, 3]) await button(page, `Lucky Egg, ${left}`).click();
  await expect(button(page, 'Lucky Egg, 2')).toBeVisible();
  await Promise.all([page.waitForResponse('**/gift/inventory'), answers.release()]);

  await service.fault({ path: SEND, status: 500 });
  await button(page, 'Lucky Egg, 2').click();
  await expectNotice(page, 'Failed to send message');
  await holdUntil(button(page, 'Lucky Egg, 2'), button(page, 'x20'));
  await button(page, 'x20').click();
  await expect(page.getByText('Out of Lucky Eggs!')).toBeVisible();
});

test('golden eggs go by a tap, a key or the menu, and never by a press that slides off', async ({
  page,
  service,
}) => {
  const sent = await openChatAt(page, service, '2026-04-05T10:00Z', 'gift_lucky_egg', 0);
  const egg = page.getByRole('button', { name: /^Golden Egg/ });
  await expect(egg).toHaveText('1 Gem / Egg');
  await egg.hover();
  await page.mouse.down();
  await page.mouse.move(180, 300);
  await page.mouse.up();
  // On a busy machine that press has lasted, and brings the menu.
  await expect(async () => {
    await page.keyboard.press('Escape');
    await egg.hover({ timeout: 1000 });
  }).toPass();

  // An egg whose answer is lost is paid once, and nobody hears that it failed.
  await service.fault({ path: SEND, dropAnswer: true });
  // The effect is gone within a second: it is looked for in every frame.
  await Promise.all([page.waitForFunction(() => document.body.textContent?.includes('EXP+5')), egg.click()]);
  await egg.press('Space');
  await page.keyboard.down('Space');
  await expect(button(page, 'x20')).toBeVisible();
  await page.keyboard.up('Space');
  await button(page, 'x20').click();
  await expect(badge(page, 4)).toBeVisible();
  await expect.poll(() => sent).toEqual([1, 1, 20]);
  expect(await otherNotices(page)).toBe('');
});

test('flowers come from the stock first, then for gems as long as those last', async ({ page, service }) => {
  const sent = await openChatAt(page, service, '2026-05-20T10:00Z', 'flower', 1);
  // It arrives, and only its answers are lost: who sends it again pays nothing.
  await service.fault({ path: `${SEND}_mixed`, dropAnswer: true, times: 2 });
  await button(page, 'Flower, 1, 1 Gem / Flower').click();
  await expectNotice(page, 'Failed to send flowers');
  const counted = () => page.waitForResponse('**/gift/inventory');
  await Promise.all([counted(), button(page, 'Flower, 1 gem').click()]);
  await holdUntil(button(page, 'Flower, 1 gem'), button(page, 'x100'));
  await Promise.all([counted(), button(page, 'x100').click()]);
  await holdUntil(button(page, 'Flower, 1 gem'), button(page, 'x500'));
  await button(page, 'x500').click();
  await expect(page.getByText("You've run out of gems")).toBeVisible();
  expect(sent).toEqual([1, 1, 1, 100, 500]);
});
