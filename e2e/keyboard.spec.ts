/*
 * Works through a signed-in chat by key presses alone: two dialogs, the menu of a message, then
 * the list of chats, where the row is pinned and opened again. The steps run in one page and build
 * on each other, so each must close what it opened before the next begins.
 */
import type { Page } from '@playwright/test';
import { hearOut, openChat, say } from './steps/chatSteps';
import { expect, test } from './support/fixtures';
import { expectNotice } from './support/notices';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a card, a chat and its menus open by keys, and what closes gives the focus back', async ({
  page,
  service,
}) => {
  await service.signInPage(page, `${crypto.randomUUID()}@wexly.test`);
  await openChat(page, service);
  await say(page, 'Hello there');
  await hearOut(page);
  for (const name of ['Odalys Fenn', 'Role Card']) {
    await button(page, name).press('Enter');
    await expect(page.getByRole('dialog').last()).toBeFocused();
    await page.keyboard.press('Escape');
    // The dialog has to be gone before the focus is checked, as it held the focus itself until
    // then.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(button(page, name)).toBeFocused();
  }

  // The anchors in the pattern rule out a focusable parent whose text holds more than this
  // message.
  await page.locator('[tabindex="0"]', { hasText: /^Hello there$/ }).press('ContextMenu');
  await expect(page.getByRole('menuitem', { name: 'Copy' })).toBeVisible();
  await page.keyboard.press('Escape');

  await button(page, 'Back').press('Enter');
  await page.getByRole('tab', { name: 'Chats', exact: true }).press('Enter');
  const chat = page.getByRole('link', { name: 'Odalys Fenn' });
  await chat.press('ContextMenu');
  await button(page, 'Pinned').press('Enter');
  await expectNotice(page, 'Pinned successfully');
  // The row takes no press before it has closed; its buttons are out of reach as soon as it begins to.
  await expect(page.getByLabel('Delete')).toHaveCount(0);
  await chat.press('Enter');
  await expect(page.getByText('Hello there')).toBeVisible();
});
