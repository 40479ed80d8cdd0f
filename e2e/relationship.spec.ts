import type { Locator, Page } from '@playwright/test';
import { GuideRegistryKey as Guide } from '#/account/guideStatus';
import { openSettings } from './steps/chatSettingSteps';
import { hearOut, messageField, ODALYS, readTo, say } from './steps/chatSteps';
import { uploadPhoto } from './steps/createSteps';
import { badge, levelSheet, openChatWithPast } from './steps/relationshipSteps';
import { report } from './steps/settingsSteps';
import { failUntilRetry } from './support/failUntilRetry';
import { expect, test } from './support/fixtures';
import { expectNotice } from './support/notices';

const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true });

test('a newcomer is introduced, earns a letter, reads and likes it; a reset takes the level and leaves the letter', async ({
  page,
  service,
}) => {
  const shows = [Guide.RELATIONSHIP_GUIDE_SHOWN, Guide.LEVEL_FIRST_REWARD_RED_DOT];
  await openChatWithPast(page, service, {}, shows);
  // The name in the light lies right over the header's own.
  const names = page.getByText('Odalys Fenn', { exact: true });
  const places = () =>
    names.evaluateAll((all) => all.map((name) => JSON.stringify(name.getBoundingClientRect())));
  await expect(names).toHaveCount(2);
  await expect.poll(async () => new Set(await places()).size).toBe(1);
  await button(page, 'Try Now !').click();
  await expect(badge(page, 1)).toBeVisible();
  for (const text of ['Good evening.', 'What are you reading?', 'Tell me more.']) {
    await say(page, text);
    await expect(page.locator('div', { hasText: text }).last()).toBeVisible();
    await expect(messageField(page)).toBeEmpty();
    await hearOut(page);
  }
  await expect(badge(page, 2).getByTestId('dot')).toBeVisible();
  await button(page.getByRole('dialog', { name: /earned a reward/ }), 'Close').click();

  const card = button(page, /^They wrote something to you/);
  const letter = page.getByRole('dialog', { name: 'What they wrote to you' });
  await service.fault({ path: '/relationship/reward/letter/get', code: 3 });
  await card.click();
  await button(letter, 'Retry').click();
  await expect(letter).toContainText(/Yours,\sOdalys/);
  await service.fault({ path: '/relationship/reward/feedback/submit', dropAnswer: true });
  await letter.getByRole('checkbox', { name: 'Like', exact: true }).click();
  await expectNotice(page, 'Thank you for your feedback!');

  await page.reload();
  await card.click();
  await expect(letter.getByRole('checkbox', { name: 'Like', exact: true })).toBeChecked();
  await button(letter, 'Close').click();
  await expect(badge(page, 2).getByTestId('dot')).toBeHidden();

  await badge(page, 2).click();
  await button(page, 'Reset').click();
  await button(page, 'Continue').click();
  await expect(levelSheet(page)).toBeHidden();
  await badge(page, 1).click();
  await button(page, 'My Rewards').click();
  await expect(button(page, /Dear /)).toBeVisible();
  await page.getByRole('tab', { name: 'Events' }).click();
  await expect(page.getByText('Relationship system locked.')).toBeVisible();
});

test('a new stage is announced; a claim is told by its own answer and can be tried again', async ({
  page,
  service,
}) => {
  const { token } = await openChatWithPast(page, service, { level: 40, isAboutToRise: true });
  await expect(badge(page, 40)).toBeVisible();
  await say(page, 'Hello!');
  await button(page.getByRole('dialog', { name: 'Relationship upgraded to Drawn' }), 'Close').click();

  async function claim() {
    await badge(page, 41).click();
    await expect(levelSheet(page).getByText('LV40')).toBeInViewport();
    await button(page, 'Claim now').first().click();
    await expect(page.getByText('Pin Memory limit increased!')).toBeVisible();
    await button(page, 'Got it!').click();
  }
  const path = '/user/character/relationship/reward/claim';
  const gate = await service.hold(path, { times: 1 });
  await service.fault({ path, code: 3 });
  await claim();
  await gate.release();
  await expectNotice(page, 'Claim reward failed');
  await claim();
  await expectNotice(page, 'Claim reward successfully');
  const limit = await service.call('/character_memory/pin_memory/limit', { character_id: ODALYS }, token);
  expect(limit).toEqual({ pin_memory_limit: 2500 });
});

test('a surprise box unveils its letter; a video asks for a picture, plays, and is saved and shared', async ({
  page,
  service,
}) => {
  await openChatWithPast(page, service, { level: 100, isAboutToRise: true });
  await say(page, 'Hello!');
  await button(page, /Mystery Rewards/).click();
  const letter = page.getByRole('dialog', { name: 'What they wrote to you' });
  await expect(letter).toContainText('Tip:');
  await button(letter, 'Close').click();
  await expect(button(page, /^They wrote something to you/)).toBeVisible();

  await badge(page, 100).click();
  await button(page, 'My Rewards').click();
  await page.getByRole('tab', { name: 'Events' }).click();
  await button(page, /The Kiss We Shared/).click();
  await button(page, 'Upload Now!').click();
  await page.getByRole('textbox', { name: 'Name' }).fill('Wren');
  await page.getByRole('radio', { name: 'Female' }).click();
  await page.getByRole('textbox', { name: 'Age', exact: true }).fill('24');
  await button(page, /^Upload Avatar/).click();
  await uploadPhoto(page);
  await button(page, 'Confirm').click();

  await button(page, /The Kiss We Shared/).click();
  const viewer = page.getByRole('dialog', { name: 'The Kiss We Shared' });
  await expect(button(viewer, 'Save')).toBeVisible();
  await expect(page.locator('video')).toHaveCount(1);
  await button(viewer, 'Share').click();
  await expect(button(viewer, 'Copy Link')).toBeVisible();
  await button(viewer.getByRole('dialog'), 'Close').click();
  const download = page.waitForEvent('download');
  await button(viewer, 'Save').click();
  expect((await download).suggestedFilename()).toMatch(/\.mp4$/);
  await button(viewer, 'Report').click();
  await report(page, 'Report Video', 'Sensitive Topics');
});

test('the gems for a letter that could not be made buy a picture at once', async ({ page, service }) => {
  const past = { level: 100, isAboutToRise: true, failsContent: true };
  const { email } = await openChatWithPast(page, service, past);
  await service.control('gems', { email, amount: 5 });
  await page.reload();
  await say(page, 'Hello!');
  await button(page, /Mystery Rewards/).click();
  await expect(page.getByText('+50')).toBeVisible();
  await button(page, 'Close').click();
  await button(page, 'Generate image').click();
  await expect(button(page, 'Image')).toBeVisible();
});

test('whoever goes back to a saved chat finds its relationship, and no news of it', async ({
  page,
  service,
}) => {
  let hasNews = false;
  await page.addLocatorHandler(page.getByRole('dialog', { name: /Relationship upgraded/ }), async () => {
    hasNews = true;
  });
  await openChatWithPast(page, service, { level: 30 });
  await openSettings(page, 'Save and Start New Chat');
  await button(page, 'Start Over').click();
  await expect(badge(page, 1)).toBeVisible();
  await openSettings(page, 'View Saved Chats');
  await button(page, 'Continue').last().click();
  await button(page, 'Start from here').click();
  await expect(badge(page, 30)).toBeVisible();
  await say(page, 'Where were we?');
  await hearOut(page);
  await badge(page, 30).click();
  await expect(levelSheet(page)).toBeVisible();
  expect(hasNews).toBe(false);
});

test('the days together: their diary is read, and what is typed stands under its day', async ({
  page,
  service,
}) => {
  await service.control('clock', { now: '2026-06-17T12:00:00' });
  const past = { level: 30, takenUpTo: 30, days: [0, 1, 2, 4], hasDiary: true };
  await openChatWithPast(page, service, past, ['days_together_diary_guide_seen']);
  await badge(page, 30).click();
  const strip = button(page, '4 days together, 3 days in a row');
  await strip.click();
  const guide = page.getByText("Scroll down to view today's diary");
  await expect(guide).toBeVisible();
  await page.getByText('My Diary Today').hover();
  await page.mouse.wheel(0, 200);
  await expect(guide).toBeHidden();
  await expect(page.getByTestId('unread-diary')).toHaveCount(2);

  const day = (date: string) => page.getByRole('radio', { name: `2026-06-${date}` });
  const field = page.getByRole('textbox', { name: 'My Diary Today' });
  await button(page, 'Edit: My Diary Today').click();
  await field.fill('Today.');
  await day('16').click();
  await expect(page.getByText('Their Diary Today')).toBeVisible();
  await field.fill('Yesterday.');
  await button(page, 'Back').last().click();

  await strip.click();
  await expect(page.getByText('Today.', { exact: true })).toBeVisible();
  await expect(page.getByTestId('unread-diary')).toHaveCount(1);
  await day('16').click();
  await expect(page.getByText('Yesterday.')).toBeVisible();
  await button(page, 'Edit: My Diary Today').click();
  await expect(field).toBeFocused();
  await page.keyboard.type(' More.');
  await expect(field).toHaveValue('Yesterday. More.');
});

test('moments are collected, published, made the background and deleted; the last page holds the rest', async ({
  page,
  service,
}) => {
  const { token } = await openChatWithPast(page, service, { moments: 25 });
  await button(page, 'Live Studio').click();
  await button(page, 'My Moments').click();
  await expect(page.getByRole('tab', { name: 'My Moments (25)' })).toBeVisible();
  const viewer = page.getByRole('dialog', { name: 'Moments' });
  const background = () => service.call('/chat/media/get_background', { character_id: ODALYS }, token);

  await button(page, 'Video').first().click();
  await service.fault({ path: '/chat/media/longVideo/public', dropAnswer: true });
  await button(viewer, 'Publish').click();
  await expect(button(viewer, 'Publish')).toBeHidden();
  await button(viewer, 'Close').click();

  await service.fault({ path: '/user/moment/collect', dropAnswer: true });
  await page.getByRole('checkbox', { name: 'Favorite' }).first().click();
  await page.getByRole('tab', { name: 'Favorites' }).click();
  await expect(page.getByTestId('moment')).toHaveCount(4);
  await button(page, 'Image').first().click();
  await viewer.getByRole('checkbox', { name: 'Set as background' }).click();
  await expect.poll(background).toMatchObject({ bg_type: 'moment' });
  await expect(viewer.getByRole('checkbox', { name: 'Set as background' })).toBeChecked();
  await button(viewer, 'Delete').click();
  await button(page.getByRole('dialog', { name: 'Delete' }), 'Delete').click();
  await expect(viewer).toBeHidden();
  await expect.poll(background).toMatchObject({ bg_type: 'default' });

  await page.getByRole('tab', { name: 'My Moments (24)' }).click();
  const retry = await failUntilRetry(page, '/user/moment/list', { status: 500 });
  await readTo(page.getByRole('alert'));
  await expect(page.getByTestId('moment')).not.toHaveCount(0);
  await retry();
  // Takes are numbered from the oldest.
  await readTo(page.locator(`img[src*="${ODALYS}_1.png"]`));
});
