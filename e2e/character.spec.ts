import type { Page } from '@playwright/test';
import { nameMemory, ODALYS, openChat, STORY, say, talk } from './steps/chatSteps';
import { ASTER, htmlChat } from './steps/htmlChatSteps';
import { expectAccessible } from './support/accessibility';
import { expect, test } from './support/fixtures';
import { expectNotice } from './support/notices';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

test('a story leads to its cast and back; a like is kept; memories are read page by page', async ({
  page,
  service,
}) => {
  await openChat(page, service, STORY);
  await button(page, 'The Inn at the Edge of the Map').click();
  const cast = page.getByRole('region', { name: 'Character List' });
  await cast.getByRole('button', { name: /Cindra/ }).click();
  await expect(page.getByText('View All (45)')).toBeVisible();
  const like = page.getByRole('checkbox', { name: /Likes/ });
  const liked = page.waitForResponse('**/user/like/character');
  await like.click();
  await liked;
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
  await expect(cast).toBeVisible();

  await page.goto('/chat/detail?characterId=1104');
  await button(page, /^Cindra/)
    .first()
    .click();
  await expect(like).toBeChecked();
  await page.getByText('View All (45)').click();
  await page.getByRole('button', { name: /The longest night/ }).click();
  await expect(page.getByText('45 messages', { exact: true })).toBeVisible();
  await expect(async () => {
    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 5000);
    await expect(page.getByText('All messages displayed')).toBeInViewport({ timeout: 300 });
  }).toPass();
});

test('a new role card outlasts a failed save, and the character uses the name of the chosen one', async ({
  page,
  service,
}) => {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.call('/user/profile_card/set', { nickname: 'Robin', age: 30 }, await service.signIn(email));
  await service.signInPage(page, email);
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  // The default card is in use until the chat has one of its own.
  await button(page, 'Robin').click();
  await expect(button(page, 'In Use')).toBeDisabled();
  await button(page, 'Add New').click();

  await page.getByRole('textbox', { name: 'Name' }).fill('Wren');
  await page.getByRole('radio', { name: 'Female' }).click();
  await page.getByRole('textbox', { name: 'Age', exact: true }).fill('24');
  await expectAccessible(page);
  await service.fault({ path: '/character_memory/add_user_profile', status: 500 });
  await button(page, 'Confirm').click();
  await button(page, 'Save').click();
  await expectNotice(page, 'Please try again later');
  await button(page, 'Confirm').click();
  await button(page, 'Save').click();

  await button(page, 'Wren').click();
  await expect(button(page, 'In Use')).toBeDisabled();
  await page.getByRole('dialog').getByRole('button', { name: 'Wren' }).hover();
  await page.mouse.wheel(190, 0);
  await button(page, 'Change').click();
  await expectNotice(page, 'Switched successfully');
  await say(page, 'Who am I?');
  await expect(page.getByText(/Robin[.,]/)).toBeVisible();
});

test('before a changed role card is replaced, the ordinary chat asks; the chat in HTML does not', async ({
  page,
  service,
}) => {
  const email = `${crypto.randomUUID()}@wexly.test`;
  const token = await service.signIn(email);
  for (const nickname of ['Wren', 'Robin'])
    await service.call('/user/profile_card/set', { nickname, age: 30 }, token);
  for (const character_id of [ODALYS, ASTER]) {
    await service.call(
      '/character_memory/choose_user_profile',
      { character_id, profile_card_id: '1' },
      token,
    );
    await service.call(
      '/character_memory/edit_user_profile',
      { character_id, nickname: 'Wren', age: 31 },
      token,
    );
  }
  await service.signInPage(page, email);
  async function showNextCard() {
    await page.getByRole('dialog').getByRole('button', { name: 'Wren' }).hover();
    await page.mouse.wheel(190, 0);
  }

  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  // Nobody may switch before it is known what that would replace.
  const gate = await service.hold('/user/profile_card/get');
  await button(page, 'Wren').click();
  await showNextCard();
  await expect(button(page, 'Change')).toBeDisabled();
  await gate.release();
  await button(page, 'Change').click();
  await page.getByRole('dialog', { name: 'Change Role Card' }).getByRole('button', { name: 'Close' }).click();
  await button(page, 'Change').click();
  await button(page, 'Change Directly').click();
  await expectNotice(page, 'Switched successfully');

  await page.goto(`/chat/detail?characterId=${ASTER}`);
  await htmlChat(page).locator('.role-card-button', { hasText: 'Wren' }).click();
  await showNextCard();
  await button(page, 'Change').click();
  await expectNotice(page, 'Switched successfully');
});

test('ticked messages become a memory on the character’s profile', async ({ page, service }) => {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await talk(service, email, 2);
  await service.signInPage(page, email);
  await nameMemory(page, 'Our first tea');
  await page.getByRole('radio', { name: 'Private' }).click();
  await button(page, 'Confirm').click();
  await expectNotice(page, 'Memory saved successfully');

  await button(page, /^Odalys/)
    .first()
    .click();
  await page.getByRole('link', { name: /Our first tea/ }).click();
  await expect(page.getByText('5 messages')).toBeVisible();
});
