import type { Page } from '@playwright/test';
import type { HistoryRecord } from '#/chatdata/types';
import {
  choose,
  hearOut,
  messageField,
  ODALYS,
  openChat,
  openMenu,
  pressSend,
  retell,
  say,
  scrollTo,
  talk,
} from './steps/chatSteps';
import { expect, type Service, test } from './support/fixtures';
import { untilStill } from './support/scrolling';

const BRAM = '1102';

test('what was typed waits in its own chat', async ({ page, service }) => {
  await openChat(page, service);
  await messageField(page).fill('Tell me about the moth');
  await page.reload();
  await expect(messageField(page)).toHaveValue('Tell me about the moth');
  await page.goto(`/chat/detail?characterId=${BRAM}`);
  await expect(messageField(page)).toHaveValue('');
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  await expect(messageField(page)).toHaveValue('Tell me about the moth');
  // The second click must not reach the button that stands there then.
  await page.getByRole('button', { name: 'Send', exact: true }).dblclick();
  await expect(page.getByRole('button', { name: 'More tools' })).toHaveAttribute('aria-expanded', 'false');
  await page.reload();
  await expect(messageField(page)).toHaveValue('');
});

test('what the app fetches after its start leaves the cursor in the field', async ({ page, service }) => {
  let letOverlaysCome = () => {};
  const isTyping = new Promise<void>((resolve) => {
    letOverlaysCome = resolve;
  });
  await page.route('**/HomeFilterDrawer-*.js', (route) => isTyping.then(() => route.continue()));
  await service.signInPage(page, `${crypto.randomUUID()}@wexly.test`);
  // On a slow machine the page has not finished loading before they come.
  await page.goto(`/chat/detail?characterId=${ODALYS}`, { waitUntil: 'commit' });
  await messageField(page).click({ force: true });
  letOverlaysCome();
  await page.waitForResponse('**/HomeFilterDrawer-*.js');
  await untilStill(page, 10);
  await expect(messageField(page)).toBeFocused();
});

test('a long message is written on the whole screen and sent from the bar', async ({ page, service }) => {
  await openChat(page, service);
  await messageField(page).click({ force: true });
  await page.keyboard.type(`${'There is so much to tell. '.repeat(5)}And then`);
  await page.getByRole('button', { name: 'Expand' }).click();
  const editor = page.getByRole('dialog', { name: 'Message' });
  await expect(editor.getByRole('textbox')).toBeFocused();
  await expect(editor.getByRole('button', { name: /^Play Voice/ })).toBeVisible();
  // It goes on where the bar's cursor stood.
  await page.keyboard.type(' I left.');
  await editor.getByRole('button', { name: 'Close' }).click();
  await expect(editor).toHaveCount(0);
  await pressSend(page);
  await expect(page.getByText(/^There is so much.* And then I left\.$/)).toBeInViewport();
});

test('a suggestion is sent as it is, or gone on with', async ({ page, service }) => {
  await openChat(page, service);
  await page.getByRole('button', { name: 'Suggestions' }).click();
  const edit = page.getByRole('button', { name: 'Edit' }).first();
  const suggestion = edit.locator('..').getByRole('button').first();
  const text = await suggestion.innerText();

  await edit.click();
  await expect(messageField(page)).toBeFocused();
  await page.keyboard.type(' Please?');
  await expect(messageField(page)).toHaveValue(`${text} Please?`);
  await messageField(page).fill('');

  await page.getByRole('button', { name: 'Suggestions' }).click();
  await suggestion.click();
  await hearOut(page);
  await expect(suggestion).toHaveCount(0);
  await page.reload();
  await expect(page.getByText(text.replace(/\*.*?\* ?/g, ''))).toBeVisible();
});

test('a message can be said differently afterwards', async ({ page, service }) => {
  await openChat(page, service);
  const reply = await service.hold('/chat/send_msg_stream');
  await say(page, 'I have a cat');
  // Until the service has it, there is nothing to change there.
  await openMenu(page.getByText('I have a cat', { exact: true }));
  await expect(page.getByRole('menuitem')).toHaveText(['Copy', 'Share', 'Generate']);
  await page.keyboard.press('Escape');
  await reply.release();
  await hearOut(page);
  await choose(page.getByText('I have a cat', { exact: true }), 'Edit');
  const editor = page.getByRole('textbox', { name: 'Message', exact: true });
  await expect(editor).toBeFocused();
  await page.keyboard.type(' and a dog');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(editor).toBeHidden();
  await expect(page.getByText('I have a cat and a dog', { exact: true })).toBeVisible();
  await page.reload();
  await expect(page.getByText('I have a cat and a dog', { exact: true })).toBeVisible();
});

test('the menu of a message stands beside it, also when a keyboard has gone meanwhile', async ({
  page,
  service,
}) => {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.signInPage(page, email);
  await talk(service, email, 8);
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  const bubble = page.locator('[tabindex="0"]').filter({ hasText: /^Message 8\.$/ });
  await expect(bubble).toBeInViewport();
  await page.setViewportSize({ width: 375, height: 500 });
  await untilStill(page);
  await openMenu(bubble);
  const gap = async () => {
    const menu = (await page.getByRole('menu').boundingBox())!;
    const { y, height } = (await bubble.boundingBox())!;
    return Math.round(Math.max(y - menu.y - menu.height, menu.y - y - height));
  };
  await expect.poll(gap).toBe(15);
  await page.setViewportSize({ width: 375, height: 812 });
  await expect.poll(gap).toBe(15);
});

/** Somebody has said six things; the answer to the first of them is in view. */
async function goBackToBeginning(page: Page, service: Service): Promise<string> {
  const email = `${crypto.randomUUID()}@wexly.test`;
  const token = await talk(service, email, 6);
  const history = await service.call<HistoryRecord[]>(
    '/chat/history',
    { character_id: ODALYS, sequence: '0', size: 100 },
    token,
  );
  const first = history.findIndex(({ content }) => content === 'Message 1.');
  const { sequence, sender_type } = history[first + 1]!;
  await service.call(
    '/chat/edit_reply',
    { character_id: ODALYS, sequence, sender_type, content: 'So it begins.' },
    token,
  );
  await service.signInPage(page, email);
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  await expect(page.getByText('Message 6.')).toBeInViewport();
  await scrollTo(page, 'So it begins.', -150);
  return token;
}

async function expectBeginningOnly(page: Page): Promise<void> {
  await expect(retell(page)).toBeInViewport();
  await expect(page.getByText('So it begins.')).toBeInViewport();
  await expect(page.getByText('Message')).toHaveText(['Message 1.']);
}

test('five rounds can be taken back', async ({ page, service }) => {
  await goBackToBeginning(page, service);
  const first = page.getByText('So it begins.', { exact: true });
  // A conversation that moves takes no message out of the hand.
  await first.evaluate((text) =>
    text.addEventListener('mousedown', () =>
      document.querySelector('.legend-list-content-container')!.parentElement!.scrollBy(0, 10),
    ),
  );
  await choose(first, 'Backtrack');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expectBeginningOnly(page);
  await page.reload();
  await expectBeginningOnly(page);
});

test('a new conversation begins from a message, and the old one is kept', async ({ page, service }) => {
  const token = await goBackToBeginning(page, service);
  await choose(page.getByText('So it begins.', { exact: true }), 'Save & New Chat');
  await page.getByRole('button', { name: 'Start from here' }).click();
  await expectBeginningOnly(page);
  await page.reload();
  await expectBeginningOnly(page);
  const { saved_conversations } = await service.call<{ saved_conversations: unknown[] }>(
    '/conversation/list',
    { character_id: ODALYS },
    token,
  );
  expect(saved_conversations).toHaveLength(1);
});

test('who has run out of gems is told so, and can send the message later', async ({ page, service }) => {
  await openChat(page, service);
  await service.fault({ path: '/chat/send_msg_stream', code: 6, msg: 'Not enough gems' });
  await say(page, 'One more thing');
  const notice = page.getByRole('dialog', { name: "You've run out of gems" });
  await notice.getByRole('button', { name: 'Close' }).click();
  await expect(notice).toHaveCount(0);
  await page.getByRole('button', { name: 'Send again' }).click();
  await hearOut(page);
  await expect(page.getByText('One more thing')).toHaveCount(1);
});

test('a text that comes while a reply is written waits in the bar', async ({ page, service }) => {
  await openChat(page, service);
  const reply = await service.hold('/chat/send_msg_stream');
  await say(page, 'First this');
  await expect(messageField(page)).toHaveValue('');
  await say(page, 'Then that');
  await expect(messageField(page)).toHaveValue('Then that');
  await reply.release();
  await hearOut(page);
  await pressSend(page);
  await expect(messageField(page)).toHaveValue('');
  await expect(page.getByText('Then that')).toBeInViewport();
});
