import { choose, ODALYS, retell } from './steps/chatSteps';
import { button, signUp } from './steps/profileSteps';
import { choice, report, reportsOf } from './steps/settingsSteps';
import { pressTwice } from './steps/walletSteps';
import { expectAccessible } from './support/accessibility';
import { expect, test } from './support/fixtures';
import { expectNotice } from './support/notices';

test('a message, a picture and the character are reported from a chat, each once', async ({
  page,
  service,
}) => {
  const email = await signUp(page, service);
  await service.addMessages(email, ODALYS, [
    { sender_type: 'user', receiver_type: 'character', content: 'Hello.' },
    { content: 'Buy my lanterns.' },
  ]);
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  await choose(page.getByText('Buy my lanterns.'), 'Report');
  await button(page, 'Submit').click();
  await expectNotice(page, 'Please select one option');
  await choice(page, 'Spam and Advertisement').click();
  await service.fault({ path: '/user/reports', drop: true, times: 99 });
  await button(page, 'Submit').click();
  await expectNotice(page, 'Failed to submit report');
  await service.clearFaults();
  await pressTwice(button(page, 'Submit'));
  await expectNotice(page, 'Report submitted successfully');
  await button(page, 'Submit').evaluateAll((found: HTMLElement[]) => found[0]?.click());
  await expect(retell(page)).toBeVisible();

  await button(page, 'Generate image').click();
  await button(page, 'Image').click();
  await button(page, 'Report').click();
  await report(page, 'Report Image', 'Disturbing Content');
  await button(page, 'Close').click();

  await button(page, 'Chat Settings').click();
  await button(page, 'Report').click();
  await choice(page, 'Other').click();
  await button(page, 'Submit').click();
  await expectNotice(page, 'Please enter the reason');
  await page.getByPlaceholder(/^Please write your reason/).fill(' A copy ');
  await expectAccessible(page);
  await report(page, 'Report this Character', 'Other');

  expect(await reportsOf(service, email)).toMatchObject([
    { type: 'message', content: `cid:${ODALYS} Spam and Advertisement Buy my lanterns.` },
    { type: 'chat_media', content: expect.stringMatching(/^cid:1101 Disturbing Content http/) },
    { type: 'character', content: `cid:${ODALYS} Other A copy` },
  ]);
});

test('a reported memory gives way to the list of memories', async ({ page, service }) => {
  const email = await signUp(page, service);
  await page.goto('/chat/detail?characterId=1104');
  await page
    .getByRole('button', { name: /^Cindra/ })
    .first()
    .click();
  await page.getByText('View All (45)').click();
  await page.getByRole('button', { name: /The longest night/ }).click();
  await button(page, 'Report').click();
  await report(page, 'Report Memory', 'Hate Speech');
  await expect(page).toHaveURL(/memory-list-page/);
  await expect(page.getByRole('button', { name: /The longest night/ })).toBeVisible();
  expect(await reportsOf(service, email)).toMatchObject([{ plot_id: '5001', content: 'Hate Speech' }]);
  await button(page, 'Back').click();
  await expect(page.getByText('View All (45)')).toBeVisible();
});

test('the service refuses what is no report', async ({ service }) => {
  const token = await service.signIn(`${crypto.randomUUID()}@wexly.test`);
  const refusals: [object, string][] = [
    [{ type: 'gossip' }, 'Unknown type'],
    [{ content: ' ' }, 'The text is empty'],
    [{ object_keys: Array(9).fill('a.jpg') }, 'Too many files'],
    [{ object_keys: 'report_image/a.jpg' }, 'No such file'],
  ];
  for (const [fields, message] of refusals) {
    await expect(
      service.call('/user/reports', { type: 'story', content: 'Why', ...fields }, token),
    ).rejects.toThrow(message);
  }
});
