import type { Page } from '@playwright/test';
import { acceptCrop, chooseFile, photo } from './steps/pickerSteps';
import {
  button,
  chooseInMenu,
  collectAlerts,
  openOwnProfile,
  selectTab,
  signUp,
  tile,
} from './steps/profileSteps';
import { openSettings } from './steps/settingsSteps';
import { expectAccessible } from './support/accessibility';
import { expect, test } from './support/fixtures';
import { expectNotice } from './support/notices';
import { untilStill, wheel } from './support/scrolling';

const MOSSANDINK = '1719830400000000001';

test('a new user finds five empty tabs, and sets a background', async ({ page, service }) => {
  await signUp(page, service, ['app_chat_first_background_tip']);
  await openOwnProfile(page);
  await page.getByText('Tap to change background').click();
  // They stay under the finger at the top, too, where no tab has enough to fill the page.
  await wheel(page, 900);
  const tabs = page.getByTestId('profile').getByRole('tablist').last();
  const place = await tabs.boundingBox();
  for (const [tab, text] of [
    ['Memories', 'No Memory'],
    ['Role Cards', 'No Role Cards Yet'],
    ['Favorites', 'No Favorite'],
    ['Likes', 'No Like'],
    ['Characters', 'No Character'],
  ] as const) {
    await selectTab(page, tab);
    await expect(page.getByText(text)).toBeVisible();
    await untilStill(page);
    expect(await tabs.boundingBox()).toEqual(place);
  }
  await expectAccessible(page);

  const opener = button(page, 'Change background');
  await chooseFile(page, opener, { name: 'notes.txt', mimeType: 'text/plain', buffer: Buffer.from('Milk') });
  await expectNotice(page, 'Failed to upload image');
  await service.fault({ path: '/user/info', status: 500 });
  await chooseFile(page, opener, photo());
  await acceptCrop(page);
  await expect(page.getByTestId('profile-background').locator('img[src*=user_background]')).toBeVisible();
});

test('the editor says what is wrong and keeps the rest', async ({ page, service }) => {
  const alerts = collectAlerts(page);
  const token = await service.signIn(await signUp(page, service));
  await openOwnProfile(page);
  await button(page, 'Edit Profile').click();
  const editor = page.getByRole('dialog', { name: 'Edit Profile' });
  const name = editor.getByLabel('Name', { exact: true });
  const save = () => button(page, 'Done').click();

  await name.fill('  ');
  await save();
  await expect.poll(() => alerts.pop()).toContain('Name is required');
  await name.fill('Wilhelmina');
  await service.call('/user/update_profile', { bio: 'Typed on a tablet' }, token);
  await chooseFile(page, editor.getByRole('button', { name: 'Change avatar' }), photo());
  await acceptCrop(page);
  await expect(editor.locator('img[src*=user_avatar]')).toBeVisible();
  await expect(name).toHaveValue('Wilhelmina');
  await expect(editor.getByLabel('My Bio')).toHaveValue('Typed on a tablet');

  await button(page, 'Add New').click();
  const drawer = page.getByRole('dialog', { name: 'Find Me Elsewhere' });
  for (const platform of ['Wattpad', 'Discord', 'TikTok', 'Youtube'])
    await drawer.getByText(platform).click();
  await expect.poll(() => alerts.pop()).toContain('maximum of "3 links"');
  await drawer.getByText('Done').click();
  await editor.getByLabel('Wattpad').fill('https://wattpad.com.example.test/me');
  await expect(editor.getByText('Invalid link.')).toBeVisible();
  await editor.getByLabel('Wattpad').fill('https://wattpad.com/user/me');

  await editor.getByLabel('My Bio').fill('Forbidden lore');
  await save();
  await expect(editor.getByText('Inappropriate content detected.')).toBeVisible();
  await service.fault({ path: '/user/update_profile', status: 500, times: 2 });
  await save();
  await expect.poll(() => alerts.pop()).toContain('Save failed: Please try again later');
  await save();
  await expect(editor).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Wilhelmina' })).toBeVisible();
  await expect(page.getByText('********* lore')).toBeVisible();
  await expect(page.getByRole('link', { name: /^(Wattpad|Discord)$/ })).toHaveCount(1);
});

test('the owner pins, appeals and deletes', async ({ page, service }) => {
  const email = await signUp(page, service);
  const make = (nickname: string) =>
    service.control<string>('made_character', { email, nickname, is_public: true });
  await service.control('review', { id: await make('Dora'), minor_review_status: 'rejected' });
  for (const name of ['Cleo', 'Bea', 'Ada']) await make(name);
  await openOwnProfile(page);

  await expect(tile(page, 'Ada')).toBeVisible();
  for (const name of ['Ada', 'Bea', 'Cleo']) {
    const list = await service.hold('/user/created/list');
    await chooseInMenu(page, name, 'Pin');
    await expectNotice(page, 'Pinned successfully');
    await list.release();
    await expect(page.getByTestId('tile').first()).toContainText(name);
    await expect(tile(page, name).getByLabel('Pinned')).toBeVisible();
  }
  await chooseInMenu(page, 'Dora', 'Pin');
  await expectNotice(page, 'Up to 3 pins allowed.');

  await tile(page, 'Dora').getByRole('link').click();
  await button(page, 'Request Review').click();
  await expect(tile(page, 'Dora')).toContainText('Pending');

  await chooseInMenu(page, 'Bea', 'Delete');
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(tile(page, 'Bea')).toBeHidden();
  await expect(page.getByTestId('tile').filter({ visible: true })).toHaveCount(3);
  await tile(page, 'Ada').getByRole('link').click();
  await expect(page.getByText('Hello.')).toBeVisible();
});

test('a memory is renamed and deleted, and favourites go in a batch', async ({ page, service }) => {
  const email = await signUp(page, service);
  const content = '<initial_script><voiceover>From {{char}}, for {{user}}.</voiceover></initial_script>';
  const messages = [{ sequence: '1', sender_type: 'character', content }];
  await service.control('memory', { email, title: 'Tea', review_stage: 'pass', messages });
  await service.control('tie', { email, kind: 'favorites', ids: ['1101', '1102', '1104'] });
  await openOwnProfile(page);
  const dialog = page.getByRole('dialog');
  const memory = page.getByTestId('memory');

  await selectTab(page, 'Memories');
  await expect(memory).toContainText('Odalys Fenn: From Odalys Fenn, for you.');
  await memory.getByRole('button', { name: 'More' }).click();
  await dialog.getByRole('button', { name: 'Edit' }).click();
  await dialog.getByLabel('Name').fill(' Coffee ');
  await service.fault({ path: '/plot/update', status: 503 });
  await button(page, 'Save').click();
  await expectNotice(page, 'Please try again later');
  await button(page, 'Save').click();
  await expect(memory).toContainText('Coffee');
  await memory.getByRole('button', { name: 'More' }).click();
  await dialog.getByRole('button', { name: 'Delete' }).click();
  await page.getByRole('dialog', { name: 'Delete' }).getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByText('No Memory')).toBeVisible();

  await selectTab(page, 'Favorites');
  const tiles = page.getByTestId('tile').filter({ visible: true });
  await tiles.first().getByRole('button', { name: 'More' }).click();
  await button(page, 'Batch edit').click();
  for (const index of [0, 2]) await tiles.nth(index).getByRole('checkbox').click();
  await button(page, 'Batch Delete').click();
  await button(page, 'Continue').click();
  await expect(tiles).toHaveCount(1);
  await tiles.getByRole('button', { name: 'More' }).click();
  await button(page, 'Delete').click();
  await button(page, 'Continue').click();
  await expect(page.getByText('No Favorite')).toBeVisible();
});

test('a creator is followed from a search hit, and both profiles count it', async ({ page, service }) => {
  await signUp(page, service);
  const { followees_count } = await service.call<{ followees_count: number }>('/user/stats_info', {
    user_id: MOSSANDINK,
  });
  await page.goto('/');
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('textbox').fill('mossandink');
  await page.keyboard.press('Enter');
  await page.getByRole('tab', { name: 'Creators' }).click();
  await page.getByText('mossandink', { exact: true }).filter({ visible: true }).click();

  await button(page, 'Follow').click();
  await expect(button(page, 'Following')).toBeVisible();
  await expect(page.getByRole('link', { name: `${followees_count + 1} Followers` })).toBeVisible();
  await page.getByRole('button', { name: /out of the rain/, expanded: false }).click();
  await expectAccessible(page);
  await openOwnProfile(page);
  await expect(page.getByRole('link', { name: '1 Following' })).toBeVisible();
});

test("the feed's series shows a creator who was followed since it was loaded", async ({ page, service }) => {
  await signUp(page, service);
  await page.goto('/');
  await page.getByRole('tab', { name: 'Following' }).click();
  await expect(page.getByText("You haven't followed anyone yet.")).toBeVisible();
  await page.getByRole('tab', { name: 'For You' }).click();
  const creator = page.getByRole('link', { name: /^@/ }).filter({ visible: true }).first();
  const name = await creator.innerText();
  await creator.click();
  const answered = page.waitForResponse('**/user/follow/user');
  await button(page, 'Follow').click();
  await answered;
  await button(page, 'Back').click();
  await page.getByRole('tab', { name: 'Following' }).click();
  await expect(page.getByRole('link', { name: /^@/ }).filter({ hasNotText: name })).toHaveCount(0);
  await expect(creator).toHaveText(name);
});

test('whoever follows people without works is not told to follow nobody', async ({ page, service }) => {
  await service.control('tie_readers', { email: await signUp(page, service) });
  await page.goto('/');
  const following = page.getByRole('tab', { name: 'Following' });
  await following.click();
  await expect(page.getByText('No Character')).toBeVisible();
  await button(page, 'All').click();
  await page.getByRole('menuitem', { name: 'Female' }).click();
  const nobodyFits = page.getByText('No characters match your filters');
  await expect(nobodyFits).toBeVisible();

  await button(page, 'Female').click();
  await page.getByRole('menuitem', { name: 'All' }).click();
  await page.getByRole('tab', { name: 'For You' }).click();
  await button(page, 'Filter').click();
  await page.getByRole('checkbox', { name: 'HTML' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await following.click();
  await expect(nobodyFits).toBeVisible();
});

const person = (page: Page, name: string) =>
  page.getByTestId('person').filter({ hasText: name, visible: true });

async function scrollTo(page: Page, name: string): Promise<void> {
  await page.mouse.move(180, 500);
  await expect(async () => {
    await wheel(page, 600);
    await expect(person(page, name)).toBeInViewport({ timeout: 100 });
  }).toPass();
}

test('quick unfollows are taken back one by one, and the next page skips nobody', async ({
  page,
  service,
}) => {
  const email = await signUp(page, service);
  const count = await service.control<number>('tie_readers', { email });
  await openOwnProfile(page);
  await page.getByRole('link', { name: `${count} Following` }).click();

  const gate = await service.hold('/user/follow/user', { times: 1 });
  await person(page, 'wren_reads').getByRole('button').click();
  await gate.reached();
  for (const name of ['inkblot_ivy', 'JunoAtDusk']) {
    const answered = page.waitForResponse('**/user/follow/user');
    await person(page, name).getByRole('button').click();
    await answered;
  }
  await service.fault({ path: '/user/follow/user', status: 500 });
  await gate.release();
  await expectNotice(page, 'Follow failed');
  await expect(person(page, 'wren_reads')).toBeVisible();
  await expect(person(page, 'inkblot_ivy')).toBeHidden();

  await scrollTo(page, 'gone_fishing');
  // The first of the second page, who has moved up to the first.
  await expect(person(page, 'Deleted Account')).toBeVisible();

  await person(page, 'gone_fishing').getByRole('link').click();
  await button(page, 'Following').click();
  await expect(button(page, 'Follow')).toBeEnabled();
  await button(page, 'Back').click();
  await expect(person(page, 'saltmarsh_sy')).toBeVisible();
  await expect(person(page, 'gone_fishing')).toBeHidden();
});

test('whoever is taken off a long block list is gone from all its pages', async ({ page, service }) => {
  await service.control('tie_readers', { email: await signUp(page, service), blockType: 1 });
  await openSettings(page, 'Account & Security');
  await button(page, 'Blocked').click();
  await scrollTo(page, 'gone_fishing');
  await person(page, 'echo_eli').getByRole('button', { name: 'Remove' }).click();
  await expect(person(page, 'echo_eli')).toBeHidden();
  await scrollTo(page, 'gone_fishing');
  await expect(person(page, 'saltmarsh_sy')).toBeVisible();
  await expect(person(page, 'echo_eli')).toBeHidden();
});
