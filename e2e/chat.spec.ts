import { chatCards, choose, hearOut, messageField, openChat, retell, STORY, say } from './steps/chatSteps';
import { expect, test } from './support/fixtures';

test('a card opens its chat at once, and coming back finds the conversation', async ({ page, service }) => {
  const email = 'from-home@wexly.test';
  await service.signInPage(page, email);
  await page.goto('/');
  const card = chatCards(page).first();
  const name = String(await card.getAttribute('aria-label'));
  // The card knows all that is seen first: nothing of it waits for the service.
  for (const path of ['/character/get/public', '/chat/history']) await service.hold(path);
  await card.click();
  await expect(page.getByText('Tagline:').first()).toBeVisible();
  await expect(page.getByRole('button', { name, exact: true })).toBeVisible();
  await service.clearFaults();

  await service.orderReply(email, { text: 'Here.' });
  await say(page, 'Are you there?');
  await expect(retell(page)).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await card.click();
  await expect(page.getByText('Are you there?')).toBeInViewport();
  await expect(retell(page)).toBeInViewport();
});

test('whoever leaves over a reply and comes back sees that it is being written, and gets it', async ({
  page,
  service,
}) => {
  await openChat(page, service);
  const gate = await service.hold('/chat/send_msg_stream', { at: 3 });
  await say(page, 'Hello');
  await gate.reached();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.getByRole('tab', { name: /^Chat/ }).click();
  await page.getByRole('link', { name: /^Odalys/ }).click();
  await expect(messageField(page)).toBeVisible();
  await expect(page.getByRole('progressbar').last()).toBeInViewport();
  await gate.release();
  await expect(retell(page)).toBeInViewport();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
});

test('a link opens a story and fetches who and what it is about', async ({ page, service }) => {
  await openChat(page, service, STORY);
  await expect(page.getByText('The Inn at the Edge of the Map')).toBeVisible();
  await say(page, 'I order tea.');
  await hearOut(page);
});

test('a link to nobody says so and leads on; so does the way back of the browser', async ({
  page,
  service,
}) => {
  await openChat(page, service, '404');
  await expect(page.getByText('Character does not exist')).toBeVisible();
  await page.getByText('Back', { exact: true }).click();
  await expect(page.getByRole('tab').first()).toBeVisible();

  await page.goto('/');
  await chatCards(page).first().click();
  await expect(page).toHaveURL(/characterId/);
  await page.reload();
  await expect(page.getByText('Tagline:').first()).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('tab').first()).toBeVisible();
});

test('a message that failed can be sent again, also after a new start, and is there once', async ({
  page,
  service,
}) => {
  const email = await openChat(page, service);
  await service.orderReply(email, { text: 'Loud and clear.' });
  await service.fault({ path: '/chat/send_msg_stream', status: 500 });
  await say(page, 'Can you hear me?');
  await expect(page.getByRole('button', { name: 'Send again' })).toBeVisible();
  await page.reload();
  await page.getByRole('button', { name: 'Send again' }).click();
  await expect(retell(page)).toBeVisible();
  await expect(page.getByText('Can you hear me?')).toHaveCount(1);
  await expect(page.getByRole('button', { name: 'Send again' })).toHaveCount(0);
});

test('a message that was refused takes nothing from the newest reply, and goes with a step back', async ({
  page,
  service,
}) => {
  const email = await openChat(page, service);
  await service.fault({ path: '/chat/send_msg_stream', code: 3, msg: 'Not now' });
  await say(page, 'Refused');
  await expect(page.getByRole('button', { name: 'Send again' })).toBeVisible();
  // So soon after it, another message would pass for a double tap.
  await page.reload();
  await service.orderReply(email, { text: 'Is that so.' });
  await say(page, 'Answered');
  await expect(retell(page)).toBeVisible();
  await expect(page.getByText('Refused')).toBeVisible();
  await service.orderReply(email, { text: 'So it is.' });
  await retell(page).click();
  await choose(page.getByText('2 / 2'), 'Backtrack');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Refused')).toHaveCount(0);
  await expect(page.getByText('Answered', { exact: true })).toBeVisible();
});

test('a character whose record was lost on its way is asked for again', async ({ page, service }) => {
  await service.fault({ path: '/character/get/public', status: 502 });
  await service.fault({ path: '/chat_setting/get', status: 502 });
  await openChat(page, service);
  await expect(page.getByRole('button', { name: 'Odalys Fenn', exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Choose a Model \w/ })).toBeVisible();
});

test('a reply can be told anew, and the conversation taken back', async ({ page, service }) => {
  const email = await openChat(page, service);
  await say(page, 'First question');
  await hearOut(page);
  await retell(page).click();
  await expect(page.getByText('2 / 2')).toBeVisible();

  const reply = await service.hold('/chat/send_msg_stream', { at: 1 });
  await say(page, 'Second question');
  await reply.reached();
  await choose(page.getByText(/The shop bell gives up/), 'Backtrack');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText(/(First|Second) question/)).toHaveCount(0);
  await reply.release();

  // It is longer than the one that stood in its place.
  await service.orderReply(email, { lines: 60 });
  await say(page, 'Another question');
  await hearOut(page);
  await expect(page.getByText('2 / 2')).toHaveCount(0);
});
