import type { Page } from '@playwright/test';
import { nameMemory, ODALYS, talk } from './steps/chatSteps';
import {
  acceptFace,
  button,
  choice,
  field,
  fillRequiredTexts,
  signInCreator,
  submit,
  uploadPhoto,
} from './steps/createSteps';
import { chooseFile } from './steps/pickerSteps';
import { chooseInMenu, openOwnProfile, selectTab } from './steps/profileSteps';
import { badge, openChatWithPast } from './steps/relationshipSteps';
import { expect, type Service, test } from './support/fixtures';
import { expectNotice } from './support/notices';

/** What people write, on a line that loses answers, keeps them back, or lets them overtake each other. */

const FORM = '/create/profile-detail';
const roleCard = { gender: 'female', age: 30, user_like: 'Tea' };

interface Writing {
  path: string;
  write: (page: Page) => Promise<void>;
  told?: string;
  /** What the service has of it then. */
  list: string;
  ask?: object;
}

const writings: Record<string, Writing> = {
  'a draft': {
    path: '/draft/save',
    async write(page) {
      await page.goto(FORM);
      await field(page, 'Name').fill('Hazel');
      await button(page, 'Save').click();
    },
    told: 'Save successfully',
    list: '/draft/list',
  },
  'a role card': {
    path: '/user/profile_card/set',
    async write(page) {
      await openOwnProfile(page);
      await selectTab(page, 'Role Cards');
      await button(page, 'Add New').click();
      await field(page, 'Name').fill('Hazel');
      await choice(page, 'Female').click();
      await field(page, 'Age').fill('24');
      await button(page, 'Confirm').click();
      await expect(page.getByText('Hazel', { exact: true })).toBeVisible();
    },
    list: '/user/profile_card/list',
  },
  'a comment': {
    path: '/comment/publish',
    async write(page) {
      await page.goto(`/chat/detail?characterId=${ODALYS}`);
      await button(page, /^Odalys/)
        .first()
        .click();
      await page
        .getByText(/^(View All|Comment Now)/)
        .first()
        .click();
      await page.getByRole('textbox').last().fill('Hazel was here.');
      await button(page, 'Send').last().click();
    },
    told: 'Comment posted successfully',
    list: '/comment/list',
    ask: { target_type: 1, target_id: ODALYS, page: 1, size: 100, sort_by: 'time' },
  },
  'a memory': {
    path: '/plot/create',
    async write(page) {
      await nameMemory(page, 'Hazel');
      await button(page, 'Confirm').click();
    },
    told: 'Memory saved successfully',
    list: '/plot/list/self',
  },
};

for (const [name, { path, write, told, list, ask }] of Object.entries(writings)) {
  test(`${name} whose answer is lost is there once, and told as saved`, async ({ page, service }) => {
    const email = await signInCreator(page, service);
    await talk(service, email, 2);
    await service.fault({ path, dropAnswer: true });
    await write(page);
    if (told) await expectNotice(page, told);
    const kept = JSON.stringify(await service.call(list, ask, await service.signIn(email)));
    expect(kept.match(/"(title|nickname|content)":"Hazel/g)).toHaveLength(1);
  });
}

interface Editing {
  make: (service: Service, email: string) => Promise<unknown>;
  /** The read that would bring what was saved. */
  read: string;
  save: string;
  open: (page: Page, name: string) => Promise<void>;
  fields: [name: string, text: string];
  sent: Record<string, unknown>;
}

const editings: Record<string, Editing> = {
  'a character': {
    make: (service, email) => service.control('made_character', { email, nickname: 'Odile' }),
    read: '/user/created/list',
    save: '/character/update',
    open: (page, name) => chooseInMenu(page, name, 'Edit'),
    fields: ['Name', 'Background'],
    sent: { nickname: 'Madame', background: 'New words.' },
  },
  'a story': {
    make: (service, email) => service.control('made_story', { email, title: 'Odile' }),
    read: '/user/created/list',
    save: '/story/update',
    open: (page, name) => chooseInMenu(page, name, 'Edit'),
    fields: ['Title', 'Description'],
    sent: { title: 'Madame', summary: 'New words.' },
  },
  'a role card': {
    make: async (service, email) =>
      service.call('/user/profile_card/set', { ...roleCard, nickname: 'Odile' }, await service.signIn(email)),
    read: '/user/profile_card/get',
    save: '/user/profile_card/set',
    async open(page) {
      await selectTab(page, 'Role Cards');
      await button(page, 'More options').click();
      await button(page, 'Edit').click();
    },
    fields: ['Name', 'Dislike'],
    sent: { nickname: 'Madame', user_dislike: 'New words.', user_like: 'Tea' },
  },
};

for (const [name, { make, read, save, open, fields, sent }] of Object.entries(editings)) {
  test(`${name} that is edited again before it could be read anew keeps what was saved`, async ({
    page,
    service,
  }) => {
    const email = await signInCreator(page, service);
    await make(service, email);
    await openOwnProfile(page);
    await open(page, 'Odile');
    await field(page, fields[1]).fill('New words.');
    const saving = await service.hold(save, { times: 1 });
    const saved = submit(page, 'Confirm', save);
    await saving.reached();
    const reading = await service.hold(read);
    await saving.release();
    await saved;
    await open(page, 'Odile');
    await reading.release();
    await expect(field(page, fields[1])).toHaveValue('New words.');

    await field(page, fields[0]).fill('Madame');
    const again = await submit(page, 'Confirm', save);
    expect(again.sent).toMatchObject(sent);
  });
}

test('a character that turns into HTML gets another id, also when the answer is lost', async ({
  page,
  service,
}) => {
  const email = await signInCreator(page, service);
  const id = await service.control('made_character', { email, nickname: 'Odile' });
  await openOwnProfile(page);
  await chooseInMenu(page, 'Odile', 'Edit');
  await choice(page, 'HTML (Beta)').click();
  await service.fault({ path: '/character/update', dropAnswer: true });
  await button(page, 'Confirm').click();
  await expectNotice(page, 'Save successfully');
  const { list } = await service.call<{ list: { item_id: string }[] }>(
    '/user/created/list',
    { page: 0, size: 10 },
    await service.signIn(email),
  );
  expect(list).toEqual([expect.not.objectContaining({ item_id: id })]);
});

test('a save keeps its words while it waits for a file and another character is edited', async ({
  page,
  service,
}) => {
  const email = await signInCreator(page, service);
  for (const nickname of ['Odile', 'Tobin']) await service.control('made_character', { email, nickname });
  await openOwnProfile(page);
  await chooseInMenu(page, 'Odile', 'Edit');
  await field(page, 'Background').fill('New words.');
  const presign = await service.hold('/upload/presign', { times: 1 });
  const video = { name: 'hello.mp4', mimeType: 'video/mp4', buffer: Buffer.from('a video') };
  await chooseFile(page, button(page, /Intro Video/), video);
  const saved = page.waitForRequest('**/character/update');
  await button(page, 'Confirm').click();
  await button(page, 'Back').first().click();
  await chooseInMenu(page, 'Tobin', 'Edit');
  await expect(field(page, 'Name')).toHaveValue('Tobin');
  await presign.release();
  expect((await saved).postDataJSON()).toMatchObject({
    nickname: 'Odile',
    background: 'New words.',
    greeting_video_key: expect.stringMatching(/^character_greeting_video/),
  });
});

test('a draft has its face and its video, and asks before it replaces what was written since', async ({
  page,
  service,
}) => {
  await signInCreator(page, service);
  await page.goto(FORM);
  await button(page, 'Create Avatar').click();
  await uploadPhoto(page);
  await acceptFace(page);
  await fillRequiredTexts(page, 'Hazel');
  const presign = await service.hold('/upload/presign', { times: 1 });
  const video = { name: 'hello.mp4', mimeType: 'video/mp4', buffer: Buffer.from('a video') };
  await chooseFile(page, button(page, /Intro Video/), video);
  const saving = submit(page, 'Save', '/draft/save');
  await presign.release();
  const { payload_json } = (await saving).sent;
  expect(payload_json).toMatchObject({
    faceKey: expect.stringMatching(/^character_avatar/),
    greetingVideoKey: expect.stringMatching(/^character_greeting_video/),
  });

  for (const name of ['Rowan', 'Hazel']) {
    const loading = await service.hold('/draft/get', { times: 1 });
    await button(page, 'Draft Box').click();
    await button(page, 'Load').click();
    await loading.reached();
    await button(page, 'Back').last().click();
    await field(page, 'Name').fill('Rowan');
    await field(page, 'Description').fill(`${name}?`);
    await loading.release();
    const question = page.getByRole('dialog', { name: /^Load the draft anyway/ });
    await question.getByRole('button', { name: name === 'Rowan' ? 'Cancel' : 'Load' }).click();
    await expect(field(page, 'Description')).toHaveValue(name === 'Rowan' ? 'Rowan?' : /bees/);
    await expect(field(page, 'Name')).toHaveValue(name);
  }
});

test('diary words outlive a lost line and the end of the app', async ({ page, service }) => {
  await service.control('clock', { now: '2026-06-17T12:00:00' });
  const { token } = await openChatWithPast(page, service, { level: 30, takenUpTo: 30, days: [0, 1] });
  await badge(page, 30).click();
  await button(page, /days together/).click();
  const diary = page.getByRole('textbox', { name: 'My Diary Today' });
  const kept = async (date: string) =>
    (
      await service.call<{ content: string }>(
        '/user/character/chat_diary/get',
        { character_id: ODALYS, date },
        token,
      )
    ).content;
  await button(page, 'Edit: My Diary Today').click();

  // A save that hangs holds no other day back.
  const hanging = await service.hold('/user/character/chat_diary/save', { times: 1 });
  await diary.fill('Today.');
  await page.getByRole('radio', { name: '2026-06-16' }).click();
  await hanging.reached();
  await diary.fill('Yesterday.');
  await expect.poll(() => kept('2026-06-16')).toBe('Yesterday.');
  await hanging.release();

  await service.fault({ path: '/user/character/chat_diary/save', status: 503, times: 50 });
  await diary.fill('Yesterday, offline.');
  await button(page, 'Save: My Diary Today').click();
  await expectNotice(page, 'Failed to save');
  await page.close();
  await service.clearFaults();
  await (await page.context().newPage()).goto('/');
  await expect.poll(() => kept('2026-06-16')).toBe('Yesterday, offline.');
  expect(await kept('2026-06-17')).toBe('Today.');
});
