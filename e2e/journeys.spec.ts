/** Long ways through several areas: what is done in one must show in the others. */
import type { Page } from '@playwright/test';
import { GuideRegistryKey as Guide } from '#/account/guideStatus';
import type { WalletReply } from '#/wallet/types';
import { openSettings as openChatSettings } from './steps/chatSettingSteps';
import { hearOut, messageField, ODALYS, say } from './steps/chatSteps';
import { acceptFace, button, choice, fillRequiredTexts, submit, uploadPhoto } from './steps/createSteps';
import { signInByEmail } from './steps/loginSteps';
import { dialog } from './steps/mediaSteps';
import { selectTab, signUp, tile } from './steps/profileSteps';
import { badge } from './steps/relationshipSteps';
import { openMicrophones, sounds, watchMicrophone, watchSounds, withMicrophone } from './steps/voiceSteps';
import { expect, type Service, test } from './support/fixtures';
import { expectNotice } from './support/notices';
import { quietRating } from './support/quietAccount';
import { wheel } from './support/scrolling';

test.use(withMicrophone);

const goBack = (page: Page) => button(page, 'Back').last().click();
const openTab = (page: Page, name: string) => page.getByLabel(name, { exact: true }).last().click();
const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true });
const newAddress = () => `${crypto.randomUUID().slice(0, 8)}@wexly.test`;
const nameOf = (email: string) => email.split('@')[0]!;

async function search(page: Page, term: string): Promise<void> {
  await button(page, 'Search').click();
  await page.getByPlaceholder('Search').fill(term);
  await page.keyboard.press('Enter');
}

/** Says something, and waits for the whole reply. */
async function exchange(page: Page, text: string): Promise<void> {
  const reply = page.waitForResponse('**/chat/send_msg_stream');
  await say(page, text);
  await reply;
  await expect(messageField(page)).toBeEmpty();
  await hearOut(page);
}

/** The open gem history, read to its end: each row's text. */
async function readHistory(page: Page): Promise<string[]> {
  const rows = page.getByTestId('history-row');
  await rows.first().hover();
  await expect(async () => {
    await wheel(page, 300);
    await expect(rows.filter({ hasText: 'Welcome to Wexly' })).toBeInViewport({ timeout: 200 });
  }).toPass();
  return rows.allInnerTexts();
}

test('a first day: all that a newcomer makes is on the profile, and every gem in the history', async ({
  page,
  service,
}) => {
  test.slow();
  const email = newAddress();
  await quietRating(page.context(), service.origin);
  await watchSounds(page);
  await test.step('sign up', async () => {
    await page.goto('/');
    await signInByEmail(page, service, email);
    await page.getByPlaceholder('Name', { exact: true }).fill('Robin');
    await page.getByLabel('My Gender').getByText('Female').click();
    for (const name of ['Confirm', 'Accept and Continue', 'Skip']) await button(page, name).click();
    await expect(button(page, 'Skip')).toBeHidden();
  });
  // From here on, only the guides on this way rise, and the page is not loaded again.
  await service.signInPage(page, email, {
    shows: [
      'firstWeek',
      Guide.RELATIONSHIP_GUIDE_SHOWN,
      Guide.LEVEL_FIRST_REWARD_RED_DOT,
      Guide.MEDIA_FIRST_GEN_CONFIRM_IMAGE,
    ],
  });
  await page.reload();

  await test.step('check in', async () => {
    await openTab(page, 'Profile');
    const bonus = dialog(page, 'New user bonus');
    await button(page, 'Daily Check-in').click();
    await expectNotice(page, 'Check-in successful!');
    await bonus.getByRole('button', { name: 'Close' }).click();
  });

  await test.step('make a character with a voice', async () => {
    await page.getByRole('tab', { name: 'Create' }).click();
    await button(page, 'Create Avatar').click();
    await uploadPhoto(page);
    await acceptFace(page);
    await fillRequiredTexts(page, 'Melissa');
    await button(page, 'Sound').click();
    await button(page, 'Add Beatrice').click();
    await button(page, 'Save').last().click();
    await submit(page, 'Create', '/character/create');
    await tile(page, 'Melissa').click();
  });

  await test.step('chat, listen and make a picture', async () => {
    await button(page, 'Try Now !').click();
    await exchange(page, 'Good evening.');
    await button(page, /^Play Voice/)
      .last()
      .click();
    await expect(button(page, /^Stop voice/)).toBeVisible();
    await button(page, 'Generate image').click();
    await button(page, 'Generate').click();
    await expect(button(page, 'Image')).toBeVisible();
  });

  await test.step('level up and read the letter', async () => {
    await exchange(page, 'How are the bees?');
    await exchange(page, 'Tell me more.');
    await expect(badge(page, 2)).toBeVisible();
    await page
      .getByRole('dialog', { name: /earned a reward/ })
      .getByLabel('Close')
      .click();
    await button(page, /^They wrote something to you/).click();
    const letter = dialog(page, 'What they wrote to you');
    await expect(letter).toContainText(/Robin.*Yours,\sMelissa/s);
    await letter.getByLabel('Close').click();
  });

  await test.step('save a memory', async () => {
    await openChatSettings(page, 'Save Memories');
    await page.getByRole('checkbox', { name: /^Quick Select/ }).click();
    await button(page, 'Save').click();
    await page.getByPlaceholder('Name this memory before you save it').fill('On the roof');
    await choice(page, 'Private').click();
    await button(page, 'Confirm').click();
    await expectNotice(page, 'Memory saved successfully');
  });

  await goBack(page);
  await expect(page.getByRole('heading', { name: 'Robin' })).toBeVisible();
  await expect(tile(page, 'Melissa').getByText('3', { exact: true })).toBeVisible();
  await selectTab(page, 'Memories');
  await expect(page.getByTestId('memory')).toContainText('On the roof');
  await selectTab(page, 'Role Cards');
  await expect(shown(page, 'Robin')).toHaveCount(2);

  await button(page, /^Gems/).click();
  await button(page, 'Gem History').click();
  const rows = await readHistory(page);
  expect([...rows].reverse().map((row) => row.split('\n')[0])).toEqual([
    'Event Gift - Welcome to Wexly',
    'Daily blue gems',
    'Task Reward - Daily check-in',
    ...['Message', 'Audio', 'Image Generation', 'Message', 'Message'].map((kind) => `${kind} - Melissa`),
  ]);
  const sum = rows
    .flatMap((row) => row.match(/^[+-]\d+$/gm) ?? [])
    .reduce((all, gems) => all + Number(gems), 0);
  // The balance leaves out what is left of the day's blue gems.
  const wallet = await service.call<WalletReply>('/wallet/info', {}, await service.signIn(email));
  await expect(page.getByText('My Balance:')).toHaveText(`My Balance: ${sum - wallet.left_free_msg_amount!}`);
});

test('what a reader does with a character reaches its creator, who then blocks them', async ({
  page: creator,
  otherDevice: reader,
  service,
}) => {
  test.slow();
  const email = await signUp(creator, service);
  await service.control('made_character', { email, nickname: 'Quillon', is_public: true });
  await creator.goto('/');
  await openTab(creator, 'Profile');
  await expect(shown(creator, /^0Interactions$/)).toBeVisible();
  const creatorName = await creator.getByTestId('profile').getByRole('heading').first().innerText();
  await openTab(creator, 'Home');

  const readerName = nameOf(await signUp(reader, service));
  const card = reader.getByRole('link', { name: 'Quillon' }).filter({ visible: true });

  await test.step('the reader finds it, chats, likes, comments and follows', async () => {
    await reader.goto('/');
    await reader.mouse.move(180, 500);
    await expect(async () => {
      await wheel(reader, 500);
      await expect(card).toBeVisible({ timeout: 200 });
    }).toPass({ intervals: [20] });
    await reader.goto('/');
    await search(reader, 'Quillon');
    await card.click();
    await exchange(reader, 'Good evening.');
    await button(reader, 'Generate video').click();
    await expect(button(reader, 'Video')).toBeVisible();

    await button(reader, /^Quillon/)
      .first()
      .click();
    await reader.getByRole('checkbox', { name: '0 Likes' }).click();
    await reader.getByText('Comment Now').click();
    await reader.getByRole('textbox').last().fill('What a find');
    await button(reader, 'Send').last().click();
    await expect(reader.getByTestId('comment')).toContainText('What a find');
    await goBack(reader);
    await expect(shown(reader, 'What a find')).toBeVisible();
    await reader.getByRole('link', { name: `@ ${creatorName}` }).click();
    await button(reader, 'Follow').click();
    await expect(reader.getByRole('link', { name: '1 Followers' })).toBeVisible();
  });

  await test.step('the creator sees it without a new start', async () => {
    await openTab(creator, 'Chats');
    await expect(button(creator, 'Notification').locator('..').getByTestId('dot')).toBeVisible();
    await button(creator, 'Notification').click();
    await creator.getByRole('tab', { name: 'Engagement' }).click();
    await expect(creator.getByTestId('engagement')).toHaveText([/What a find/, /liked/i]);
    await goBack(creator);
    await openTab(creator, 'Profile');
    for (const counter of [/^1Followers$/, /^1Likes$/, /^1Interactions$/])
      await expect(shown(creator, counter)).toBeVisible();
    await button(creator, /^Coins 3/).click();
    await button(creator, 'Coin Statement').click();
    await expect(creator.getByTestId('history-row')).toHaveText([/^Creator Income.*\+3$/]);
    await button(creator, 'Close').click();
    await goBack(creator);
  });

  await test.step('the blocked reader finds it no more', async () => {
    for (const name of ['Settings', 'Account & Security', 'Blocked']) await button(creator, name).click();
    await creator.getByRole('tab', { name: 'Hide Me' }).click();
    await button(creator, 'Add').click();
    await creator.getByPlaceholder('Enter UID').fill(readerName);
    await button(creator, 'Add').first().click();
    await expectNotice(creator, 'Success');
    await reader.goto('/');
    await search(reader, 'Quillon');
    await expect(shown(reader, /No results/i)).toBeVisible();
  });
});

/** What would give a user away: their name, their id, and the word that they use in these flows. */
async function tracesOf(service: Service, email: string): Promise<RegExp> {
  const { user_id } = await service.call<{ user_id: string }>('/user/info', {}, await service.signIn(email));
  return new RegExp(`xylophone|${nameOf(email)}|${user_id}`, 'i');
}

async function keptOnDevice(page: Page, traces: RegExp): Promise<string[]> {
  const entries = await page.evaluate(() => Object.entries(localStorage).map(String));
  return entries.filter((entry) => traces.test(entry));
}

async function logOut(page: Page): Promise<void> {
  await goBack(page);
  await openTab(page, 'Profile');
  await button(page, 'Settings').click();
  await button(page, 'Log out').click();
  await button(page, 'Confirm').click();
}

interface Interruption {
  page: Page;
  service: Service;
  /** The service ends the session: the only way out that doesn't leave the page first. */
  refuseSession(): Promise<void>;
}

const interruptions: Record<string, (at: Interruption) => Promise<unknown>> = {
  async 'a reply'({ page, service }) {
    const reply = await service.hold('/chat/send_msg_stream', { at: 3 });
    await say(page, 'Another xylophone.');
    await reply.reached();
    await logOut(page);
  },
  async 'a video in the making'({ page, service }) {
    const video = await service.hold('/chat/media/video', { at: 'answer' });
    await button(page, 'Generate video').click();
    await video.reached();
    await logOut(page);
  },
  async 'a video that plays'({ page, refuseSession }) {
    await button(page, 'Generate video').click();
    await expect(button(page, 'Video')).toBeVisible();
    await expect.poll(() => sounds(page)).toBeGreaterThan(0);
    await refuseSession();
  },
  async 'a clip'({ page, refuseSession }) {
    await button(page, /^Play Voice/)
      .last()
      .click();
    await expect.poll(() => sounds(page)).toBe(1);
    await refuseSession();
  },
  async 'a call'({ page, refuseSession }) {
    await button(page, 'Voice call').click();
    await button(page, 'Try it now').click();
    await expect(button(page, 'Mute')).toBeVisible();
    await expect.poll(() => openMicrophones(page)).toBe(1);
    await refuseSession();
  },
};

for (const [name, interrupt] of Object.entries(interruptions)) {
  test(`who is signed out in the middle of ${name} leaves nothing to the next user`, async ({
    page,
    service,
  }) => {
    const email = await signUp(page, service);
    const traces = await tracesOf(service, email);
    const next = newAddress();
    await service.prepareAccount(next);
    await watchMicrophone(page);
    await watchSounds(page);
    await page.clock.install();

    // Any call would do to bring the refusal; nothing waits for this one.
    const REFUSED = '/chat/media/get_background';
    const refusal = await service.hold(REFUSED);
    await page.goto(`/chat/detail?characterId=${ODALYS}`);
    await exchange(page, 'A xylophone.');
    expect(await keptOnDevice(page, traces)).not.toEqual([]);
    await interrupt({
      page,
      service,
      async refuseSession() {
        await refusal.reached();
        await service.fault({ path: REFUSED, status: 401 });
        await refusal.release();
      },
    });
    await expect(dialog(page, 'Login')).toBeVisible();
    await expect.poll(async () => [await sounds(page), await openMicrophones(page)]).toEqual([0, 0]);

    await signInByEmail(page, service, next);
    await expect(dialog(page, 'Login')).toHaveCount(0);
    const calls: string[] = [];
    page.on('request', (request) => calls.push(`${request.url()} ${request.postData()}`));
    // What was held back arrives now, and whatever polls has its turn.
    await service.clearFaults();
    await page.clock.fastForward('02:00');
    await openTab(page, 'Chats');
    await openTab(page, 'Profile');
    await expect(page.getByRole('heading', { name: nameOf(next) })).toBeVisible();
    expect(calls.filter((call) => traces.test(call) || call.includes(`"character_id":"${ODALYS}"`))).toEqual(
      [],
    );
    expect(await page.locator('#root').textContent()).not.toMatch(traces);
    expect(await keptOnDevice(page, traces)).toEqual([]);
    expect([await sounds(page), await openMicrophones(page)]).toEqual([0, 0]);
  });
}

test('a deleted account leaves nothing on the device, and its character outlives its name', async ({
  page,
  service,
}) => {
  const email = await signUp(page, service);
  const traces = await tracesOf(service, email);
  await service.control('made_character', { email, nickname: 'Zebulon', is_public: true });
  await page.goto('/');
  await openTab(page, 'Profile');
  await tile(page, 'Zebulon').click();
  await exchange(page, 'A xylophone.');
  await messageField(page).fill('An unsent xylophone');
  await goBack(page);
  for (const name of ['Settings', 'Account & Security', 'Delete Account', 'Starting Over'])
    await button(page, name).click();
  await choice(page, 'Start fresh (to clear all memory)').click();
  await choice(page, 'No').click();
  for (const name of ['Next', 'Continue Deletion', 'Permanently Delete']) await button(page, name).click();
  await dialog(page, 'Delete Account').getByRole('button', { name: 'Delete Account' }).click();
  await expect(dialog(page, 'Login')).toBeVisible();
  expect(await keptOnDevice(page, traces)).toEqual([]);

  const next = newAddress();
  await service.prepareAccount(next);
  await signInByEmail(page, service, next);
  await search(page, 'Zebulon');
  await expect(shown(page, '@Deleted Account')).toBeVisible();
});
