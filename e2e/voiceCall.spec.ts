import type { Page } from '@playwright/test';
import { say } from './steps/chatSteps';
import { nextAlert, openMicrophones, watchMicrophone, withMicrophone } from './steps/voiceSteps';
import { findNavigation } from './support/everyPage';
import { expect, type Service, test } from './support/fixtures';
import { expectNotice } from './support/notices';

test.use(withMicrophone);

/** A man of few words: all that he says about his calls has room on the screen. */
const BRAM = '1102';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Somebody calls before they have read a long reply to its end. */
async function call(page: Page, service: Service): Promise<string> {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.signInPage(page, email, { shows: ['callTip'] });
  await watchMicrophone(page);
  await page.goto(`/chat/detail?characterId=${BRAM}`, { waitUntil: 'commit' });
  await expect(page.getByText('30 minutes of free calls every day')).toBeVisible();
  await service.orderReply(email, { lines: 60, msAPiece: 5 });
  await say(page, 'Tell me a story.');
  await expect(page.getByText('Line 60.')).toBeAttached();
  await button(page, 'Voice call').click();
  await button(page, 'Try it now').click();
  await expect(button(page, 'Mute')).toBeVisible();
  return email;
}

test('a call is answered, outlives a drop, and is followed up', async ({ page, service }) => {
  const email = await call(page, service);
  await expect(page.getByText(/^Listening/)).toBeVisible();
  // Or this caller would talk over every answer.
  await button(page, 'Mute').click();
  await expect(page.getByRole('log').last()).toContainText(/\w+ \w+/);
  await Promise.all([page.waitForEvent('websocket'), service.control('drop_call', { email })]);
  await expect(button(page, 'Unmute')).toBeVisible();
  expect(await page.evaluate('streams.at(-1).getTracks()[0].enabled')).toBe(false);

  await button(page, 'Hang up').click();
  await page.getByRole('dialog').getByRole('textbox').fill('Lovely.');
  await button(page, 'OK').click();
  await expectNotice(page, 'Feedback sent. Thank you!');
  const followUps = page.getByText('It was good to hear your voice.');
  await expect(followUps).toHaveCount(1);
  expect(await openMicrophones(page)).toBe(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await service.orderReply(email, { text: 'Bye.' });
  await say(page, 'Good night.');
  await expect(page.getByText('Bye.')).toBeInViewport();
  await expect(followUps).toHaveCount(1);

  // The second one begins while nobody knows yet whether the first is granted.
  const start = await service.hold('/voice_call/start', { at: 'answer' });
  await button(page, 'Voice call').click();
  await start.reached();
  await button(page, 'Hang up').click();
  await button(page, 'Voice call').click();
  await start.release();
  await expect(button(page, 'Mute')).toBeVisible();
  await button(page, 'Hang up').click();
  await expect(followUps).toHaveCount(2);
});

test('however a call breaks off, it says why and the next one works', async ({ page, service }) => {
  const email = await call(page, service);
  const [lost] = await Promise.all([nextAlert(page), service.control('drop_call', { email, forGood: true })]);
  expect(lost).toContain("we couldn't reconnect");
  await button(page, 'OK').click();

  await button(page, 'Voice call').click();
  await expect(button(page, 'Mute')).toBeVisible();
  await page.waitForFunction(findNavigation);
  await page.evaluate(() => window.appNavigation.navigate('SettingStack', { screen: 'Language' }));
  const other = page.getByRole('radio', { name: 'English' });
  await other.waitFor();
  const [expired] = await Promise.all([nextAlert(page), service.control('expire_call_token', { email })]);
  expect(expired).toContain('no longer valid');
  // The page that lies over the call stays, and leads back to the chat.
  await expect(other).toBeVisible();
  await page.evaluate(() => window.appNavigation.goBack());

  await service.control('call_time', { email, seconds: 60 });
  const [over] = await Promise.all([nextAlert(page), button(page, 'Voice call').click()]);
  expect(over).toContain("There wasn't enough call time left");
  expect(await openMicrophones(page)).toBe(0);
});
