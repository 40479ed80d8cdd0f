/*
 * Checks the texting screen that opens from a chat's Inbox button or from the chat list: typed and
 * spoken messages, resending, older texts and a lack of gems. Messages and balances are set up
 * through the service before the screen that shows them is opened. Requests are made to fail or
 * held back, so that the test can leave, scroll or come back at a known moment.
 */
import type { Page } from '@playwright/test';
import { messageField, ODALYS, scrollTo } from './steps/chatSteps';
import { hold, watchMicrophone, withMicrophone } from './steps/voiceSteps';
import { expect, type Service, test } from './support/fixtures';
import { untilStill } from './support/scrolling';

test.use(withMicrophone);

/**
 * Screens can lie on top of each other with buttons of the same name; the last in the document is
 * taken. For a pattern "exact" has no effect, so patterns bring their own anchors.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

async function text(page: Page, words: string): Promise<void> {
  // Fields of covered screens and read-only ones are passed over, so that the words go where the
  // user could type.
  await page.locator('textarea:visible:not([readonly])').fill(words);
  // The second click must not reach the microphone, which stands there then.
  await button(page, 'Send').dblclick();
}

async function signIn(page: Page, service: Service): Promise<string> {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.signInPage(page, email);
  return email;
}

test('a character is texted and talked to, and what failed waits for a tap', async ({ page, service }) => {
  test.slow();
  await signIn(page, service);
  await watchMicrophone(page);
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  await button(page, 'More tools').click();
  await button(page, 'Inbox').click();
  await expect(page.getByText('So this is your number.')).toBeVisible();

  await button(page, 'Voice input').click();
  await hold(page, page.getByText('Hold to talk', { exact: true }));
  // The recording lasts while the mouse button is down; letting go ends and sends it.
  await page.mouse.up();
  await expect(button(page, /^Play \d"$/)).toBeVisible();
  await button(page, 'Keyboard').click();

  // Enough failures are set up to outlast repeated tries, and they are cleared before Resend so
  // that none is left to hit it.
  await service.fault({ path: '/mini_phone/send_msg', drop: true, times: 5 });
  await text(page, 'Still there, {{char}}?');
  await expect(button(page, 'Resend')).toBeVisible();
  await service.clearFaults();
  // Leaving and coming back shows that the failed message and its Resend button outlive the
  // screen.
  await button(page, 'Back').click();
  await button(page, 'More tools').click();
  await button(page, 'Inbox').click();
  const answer = page.waitForResponse(/send_msg/);
  await button(page, 'Resend').click();
  // The expected text is taken from the answer itself, as its last message, so no fixed wording is
  // needed.
  const reply = (await (await answer).json()).data.messages.at(-1).content;
  await expect(page.getByText(reply, { exact: true }).last()).toBeInViewport();
  // The placeholder must have become the character's name, and the resent message must stand there
  // once, not beside its failed copy.
  await expect(page.getByText('Still there, Odalys Fenn?')).toHaveCount(1);
  await expect(button(page, /^Play \d"$/)).toBeVisible();
});

test('the chat list leads to it; it pages, and tells of too few gems', async ({ page, service }) => {
  const email = await signIn(page, service);
  await service.addMessages(email, ODALYS, [{ content: 'In the chat.' }]);
  await service.control('mini_phone', { email, characterId: ODALYS, count: 30 });
  await service.control('gems', { email, amount: 0 });
  await page.goto('/');
  await page.getByRole('tab', { name: /^Chat/ }).click();
  await expect(page.getByText('In the chat.')).toBeVisible();
  await page.getByText('Text 30').click();
  // The list shows the newest text, 30; seeing 29 as well tells that the conversation has opened.
  await expect(page.getByText('Text 29')).toBeInViewport();
  await scrollTo(page, 'Text 2', -500);

  await text(page, 'Hello?');
  await expect(button(page, 'Earn Gems')).toBeVisible();
});

test('replies leave a reader in peace, and too few gems are told on the phone alone', async ({
  page,
  service,
}) => {
  const email = await signIn(page, service);
  await service.addMessages(email, ODALYS, [{ content: 'In the chat.' }]);
  await service.control('mini_phone', { email, characterId: ODALYS, count: 30 });
  await page.goto('/');
  await page.getByRole('tab', { name: /^Chat/ }).click();
  await page.getByText('Text 30').click();
  await expect(page.getByText('Text 29')).toBeInViewport();

  let sending = await service.hold('/mini_phone/send_msg');
  await text(page, 'Hello?');
  // Scrolling waits until the request has reached the service, so the reader is already up at
  // message 15 when the replies come.
  await sending.reached();
  await scrollTo(page, 'Text 15', -300);
  // The tallest content of any div serves as the length of the conversation. Its growth proves
  // that the replies were drawn, without which the check of the reader's place would mean nothing.
  const length = () =>
    page.evaluate(() => Math.max(...[...document.querySelectorAll('div')].map((it) => it.scrollHeight)));
  const before = await length();
  await sending.release();
  await expect.poll(length).toBeGreaterThan(before);
  await untilStill(page);
  await expect(page.getByText('Text 15')).toBeInViewport();

  // The gems are taken away after the first message has gone through, so just the second one is
  // refused.
  await service.control('gems', { email, amount: 0 });
  sending = await service.hold('/mini_phone/send_msg');
  const refused = page.waitForResponse(/send_msg/);
  await text(page, 'And now?');
  await sending.reached();
  // The user is back in the chat before the refusal comes, so whatever it opens would show in the
  // wrong place.
  await button(page, 'Back').click();
  await page.getByText('In the chat.').click();
  await expect(messageField(page)).toBeVisible();
  await sending.release();
  await (await refused).finished();
  // A check for absence passes at once, so the page first gets time to show the offer it must not
  // show.
  await untilStill(page);
  await expect(button(page, 'Earn Gems')).toHaveCount(0);
});
