import type { Locator, Page, Request } from '@playwright/test';
import { frTranslation as fr } from '#/i18n/tables/fr';
import { button as exactButton, openSettings, settingRow } from './steps/chatSettingSteps';
import { ODALYS, openChat } from './steps/chatSteps';
import { chooseInMenu, openOwnProfile, signUp, tile } from './steps/profileSteps';
import { badge, openChatWithPast } from './steps/relationshipSteps';
import * as settings from './steps/settingsSteps';
import { button, openBalance, task } from './steps/walletSteps';
import { expect, type Service, test } from './support/fixtures';
import { expectNotice, otherNotices } from './support/notices';

/** What people switch, set and delete, on a line that loses answers, keeps them back, or lets them overtake each other. */

const CINDRA = '1104';
const MOSSANDINK = '1719830400000000001';

/** The line is dead from the next call of a path on. */
async function delay(page: Page, path: string) {
  const lost: Request[] = [];
  const everything = '**/api/v1/**';
  await page.route(everything, (route) => {
    if (lost.length === 0 && !route.request().url().endsWith(path)) return route.fallback();
    lost.push(route.request());
    return route.abort();
  });
  return {
    /** Once the app has asked twice in vain how things stand. */
    givenUp: (check: string) =>
      expect.poll(() => lost.filter((request) => request.url().endsWith(check)).length).toBeGreaterThan(1),
    /** That call arrives. The line is live again with the next press: before it, nobody learns of the first one. */
    async arriveBefore(press: () => Promise<void>) {
      let revive = () => {};
      const isLive = new Promise<void>((resolve) => {
        revive = resolve;
      });
      await page.route(everything, (route) => isLive.then(() => route.continue()));
      await page.request.fetch(lost[0]!);
      await press();
      revive();
    },
  };
}

const openProfile = async (page: Page) => {
  await page.goto(`/chat/detail?characterId=${CINDRA}`);
  await exactButton(page, /^Cindra/)
    .first()
    .click();
};
const mark = (page: Page, name: RegExp) => page.getByRole('checkbox', { name });

interface Switch {
  path: string;
  /** What the app calls to learn whether a press has arrived. */
  check: string;
  open: (page: Page) => Promise<void>;
  press: (page: Page) => Promise<void>;
  /** Stands on the page as long as the switch is on. */
  sign: (page: Page) => Locator;
  /** Waits until a press has come to its end. */
  isOver?: (page: Page) => Promise<void>;
}

const switches: Record<string, Switch> = {
  'a like': {
    path: '/user/like/character',
    check: '/user/character_stats',
    open: openProfile,
    press: (page) => mark(page, /Likes/).click(),
    sign: (page) => page.getByRole('checkbox', { name: /Likes/, checked: true }),
  },
  'a favourite': {
    path: '/user/follow/character',
    check: '/user/character_stats',
    open: openProfile,
    press: (page) => mark(page, /Favorites/).click(),
    sign: (page) => page.getByRole('checkbox', { name: /Favorites/, checked: true }),
  },
  "a comment's like": {
    path: '/comment/like',
    check: '/comment/detail',
    async open(page) {
      await openProfile(page);
      await page.getByText('View All (60)').click();
    },
    press: (page) => page.getByTestId('comment').first().getByRole('checkbox').click(),
    sign: (page) => page.getByTestId('comment').first().getByRole('checkbox', { checked: true }),
  },
  'a pin': {
    path: '/character/toggle_pin',
    check: '/character/toggle_pin',
    open: openOwnProfile,
    press: (page) => chooseInMenu(page, 'Ada', 'Pin'),
    sign: (page) => tile(page, 'Ada').getByLabel('Pinned'),
  },
  'following somebody': {
    path: '/user/follow/user',
    check: '/user/get/public',
    open: async (page) => void (await page.goto(`/user-profile?userId=${MOSSANDINK}`)),
    press: (page) => button(page, 'Follow').click(),
    sign: (page) => button(page, 'Following'),
    // Until then it still reads the profile again.
    isOver: (page) => expect(button(page, 'Follow')).toBeEnabled(),
  },
};

for (const [name, { path, check, open, press, sign, isOver }] of Object.entries(switches)) {
  test(`${name} that arrives late is not taken back by the next press`, async ({ page, service }) => {
    await service.control('made_character', { email: await signUp(page, service), nickname: 'Ada' });
    await open(page);
    const call = await delay(page, path);
    await press(page);
    await call.givenUp(check);
    await expect(sign(page)).toBeHidden();
    await isOver?.(page);
    await call.arriveBefore(() => press(page));
    await expect(sign(page)).toBeVisible();
    await open(page);
    await expect(sign(page)).toBeVisible();
  });
}

interface Deletion {
  path: string;
  open: (page: Page, service: Service) => Promise<void>;
  remove: (page: Page) => Promise<void>;
  thing: (page: Page) => Locator;
}

const confirm = (page: Page, name = 'Delete') =>
  page.getByRole('dialog').last().getByRole('button', { name }).click();

const deletions: Record<string, Deletion> = {
  'a character': {
    path: '/character/delete',
    async open(page, service) {
      await service.control('made_character', { email: await signUp(page, service), nickname: 'Ada' });
      await openOwnProfile(page);
    },
    async remove(page) {
      await chooseInMenu(page, 'Ada', 'Delete');
      await confirm(page);
    },
    thing: (page) => tile(page, 'Ada'),
  },
  'a moment': {
    path: '/user/moment/delete',
    async open(page, service) {
      await openChatWithPast(page, service, { moments: 1 });
      await button(page, 'Live Studio').click();
      await button(page, 'My Moments').click();
      await exactButton(page, /^(Image|Video)$/)
        .first()
        .click();
    },
    async remove(page) {
      await button(page, 'Delete').click();
      await page.getByRole('dialog', { name: 'Delete' }).getByRole('button', { name: 'Delete' }).click();
    },
    thing: (page) => page.getByTestId('moment'),
  },
};

for (const [name, { path, open, remove, thing }] of Object.entries(deletions)) {
  test(`${name} whose deletion was done without an answer is gone`, async ({ page, service }) => {
    await open(page, service);
    await expect(thing(page)).toBeVisible();
    await service.fault({ path, dropAnswer: true });
    await remove(page);
    await expect(thing(page)).toBeHidden();
  });
}

test('an account that was deleted without an answer is signed out', async ({ page, service }) => {
  await signUp(page, service);
  await settings.openSettings(page, 'Account & Security', 'Delete Account', 'Starting Over');
  await settings.choice(page, 'Start fresh (to clear all memory)').click();
  await settings.choice(page, 'No').click();
  await button(page, 'Next').click();
  await button(page, 'Continue Deletion').click();
  await button(page, 'Permanently Delete').click();
  await service.fault({ path: '/user/delete', dropAnswer: true });
  await confirm(page, 'Delete Account');
  await expect(button(page, 'Continue with Email')).toBeVisible();
  await expect(page).toHaveURL('/');
});

test('a save that overtakes another one keeps what that has set', async ({ page, service }) => {
  await openChat(page, service);
  await openSettings(page, 'Conversation Style');
  await page.getByRole('radio', { name: /^Novel/ }).click();
  const first = await service.hold('/chat_setting/save', { at: 'answer', times: 1 });
  await button(page, 'Save').click();
  await first.reached();
  await button(page, 'Back').click();
  await settingRow(page, 'Temperature').click();
  await page.getByRole('slider').press('End');
  await button(page, 'Save').click();
  await first.release();
  for (const _ of ['as saved', 'as loaded']) {
    await expect(settingRow(page, 'Temperature')).toContainText('1.5');
    await expect(settingRow(page, 'Conversation Style')).toContainText('Novel');
    await page.goto(`/chat/detail?characterId=${ODALYS}`);
    await openSettings(page);
  }
});

test('the language that was chosen last is kept, though the one before is saved late', async ({
  page,
  service,
}) => {
  const token = await service.signIn(await signUp(page, service));
  await settings.openSettings(page);
  const choose = async (language: string, done = 'Done') => {
    await page.getByTestId('settings_language_click').click();
    await settings.choice(page, language).click();
    await button(page, done).click();
  };
  let saved = 0;
  page.on('response', (response) => {
    if (response.url().endsWith('/user/set_language')) saved += 1;
  });
  const first = await service.hold('/user/set_language', { times: 1 });
  await choose('Français');
  await first.reached();
  // The page speaks the language that is still being saved.
  await choose('Español', fr.Done);
  await first.release();
  await expect.poll(() => saved).toBe(2);
  expect(await service.call('/user/info', {}, token)).toMatchObject({ language_code: 'es' });
});

test('a relationship that was reset without an answer begins anew', async ({ page, service }) => {
  await openChatWithPast(page, service, { level: 29 });
  await badge(page, 29).click();
  await button(page, 'Reset').click();
  await service.fault({ path: '/user/character/relationship/reset', dropAnswer: true });
  await button(page, 'Continue').click();
  await expect(badge(page, 1)).toBeVisible();
  expect(await otherNotices(page)).toBe('');
});

test('an exchange without an answer keeps nobody on its page, nor from signing in', async ({
  page,
  service,
}) => {
  await openBalance(page, service, (email) => service.control('coins', { email, amount: 100 }));
  await button(task(page, 'Exchange 100 Coins'), 'Exchange').click();
  const exchange = async () => {
    const answer = await service.hold('/wallet/coin/exchange', { at: 'arrival' });
    await page.getByRole('textbox', { name: 'Coins' }).fill('50');
    await button(page, 'Exchange Now').click();
    await button(page, 'Confirm').click();
    await answer.reached();
    return answer;
  };

  const first = await exchange();
  await page.getByTestId('backdrop').click({ position: { x: 9, y: 9 } });
  await expect(button(page, 'Confirm')).toBeHidden();
  await first.release();
  await expectNotice(page, 'Exchange Successful');

  const second = await exchange();
  await service.fault({ path: '/wallet/coin/exchange', status: 401 });
  await second.release();
  await button(page, 'Continue with Email').click();
});
