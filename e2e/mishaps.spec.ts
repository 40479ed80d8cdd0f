/*
 * Checks that the app holds up when stored data is broken, answers get lost or come late, a
 * session is refused, or the user has moved on. Faults and holds at the service fix the moment at
 * which each thing goes wrong. What the page shows is then compared, where messages are concerned,
 * with what the service has stored. The last tests share one course, filled in by a table of cases
 * that each begin something, leave it and go on.
 */
import type { Page } from '@playwright/test';
import type { HistoryRecord } from '#/chatdata/types';
import { hearOut, messageField, ODALYS, say, talk } from './steps/chatSteps';
import { signInByEmail } from './steps/loginSteps';
import { openOwnProfile } from './steps/profileSteps';
import { openBalance, task } from './steps/walletSteps';
import { expect, type Service, test } from './support/fixtures';
import { expectNotice } from './support/notices';

const SEND = '/chat/send_msg_stream';
const newEmail = () => `${crypto.randomUUID()}@wexly.test`;
const sendAgain = (page: Page) => page.getByRole('button', { name: 'Send again' });

/** Gives what tells the user's messages as the service holds them. */
async function openChat(page: Page, service: Service): Promise<() => Promise<string[]>> {
  const email = newEmail();
  await service.signInPage(page, email);
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  // Signs in again on its own at each call and reads the history from the service, so the result
  // does not depend on what the page shows or has kept. Replies are filtered out, and a message
  // stored twice would be listed twice.
  return async () => {
    const body = { character_id: ODALYS, sequence: '0' };
    const history = await service.call<HistoryRecord[]>('/chat/history', body, await service.signIn(email));
    return history.filter(({ sender_type }) => sender_type === 'user').map(({ content }) => content);
  };
}

test('garbage on the device and from the service counts as nothing', async ({ page, service }) => {
  const email = newEmail();
  await service.signInPage(page, email);
  // One real chat is made so that the list has a true row to open among the broken ones.
  await talk(service, email, 1);
  // The script runs before the app's own code at each load from here on, so the app finds these
  // values when it first reads its storage.
  await page.addInitScript(() => {
    localStorage.setItem('mmkv.default\\activity-list', '{garbage');
    localStorage.setItem('mmkv.default\\guide-status-storage', '{"state":{"guideStatus":null},"version":0}');
    localStorage.setItem('mmkv.default\\chat_draft_lru', '[null,["1101",{}]]');
    const card = { nickname: 'Ada', tags: ['cozy'], introduction: 7 };
    // The entries break at different depths: nothing at all, a character without data, and a card
    // that is whole but for an introduction that is a number.
    const feed = [null, { type: 'character' }, { type: 'character', data: { character: card } }];
    localStorage.setItem('for-you-cache\\forYouListCache', JSON.stringify(feed));
    const chats = [null, [null, { item_id: 7, item_name: 7, last_message_content: {} }]];
    localStorage.setItem('chat-list-cache\\chattedListCache', JSON.stringify(chats));
    const user = { userId: 7, languageCode: 7, nickname: {} };
    localStorage.setItem('mmkv.default\\user-storage', JSON.stringify({ state: user, version: 0 }));
  });
  const answers = {
    '/activity/list_multilang': { list: 'x' },
    '/recommend/recommend_feed/list': { list: 'x' },
    '/user/character/relationship/batch_get': { items: 'x' },
  };
  for (const [path, data] of Object.entries(answers)) {
    // The answers come with a normal status and code 0, so they do not look like failures; only
    // the data has the wrong shape.
    await page.route(`**${path}`, (route) => route.fulfill({ json: { code: 0, data } }));
  }
  await page.goto('/');
  await page.getByRole('tab', { name: 'Trending' }).click();
  await expect(page.getByRole('link').first()).toBeVisible();
  // The broken levels must have arrived before a chat is opened, or the test could pass without
  // meeting them.
  const levels = page.waitForResponse('**/batch_get');
  await page.getByRole('tab', { name: 'Chats', exact: true }).click();
  await levels;
  // A click needs exactly one match, so this also fails if a broken entry has been given a row.
  await page.getByTestId('chats').getByRole('link').click();
  await expect(messageField(page)).toBeVisible();
});

test('a message whose answer was lost is not sent again, and its answer comes by itself', async ({
  page,
  service,
}) => {
  const held = await openChat(page, service);
  // The message reaches the service and just the answer is lost. A second sending would show as a
  // second entry in the list checked at the end.
  await service.fault({ path: SEND, dropAnswer: true });
  await say(page, 'Only once');
  await hearOut(page);
  await expect(sendAgain(page)).toHaveCount(0);
  expect(await held()).toEqual(['Only once']);
});

for (const winner of ['first', 'second']) {
  test(`a slow message that is sent again after a reload stands once: the ${winner} try wins`, async ({
    page,
    service,
  }) => {
    const held = await openChat(page, service);
    // Limited to one request, so this hold keeps the first try and leaves the one after the reload
    // to the second hold.
    const first = await service.hold(SEND, { times: 1 });
    await say(page, 'Only once');
    await first.reached();
    await page.reload();
    const second = await service.hold(SEND);
    await sendAgain(page).click();
    await second.reached();

    // The hold released first decides the winner; both tries are already waiting at the service by
    // now.
    const [early, late] = winner === 'first' ? [first, second] : [second, first];
    await early.release();
    // The early try must be stored before the late one is let go, or the order would be left to
    // chance.
    await expect.poll(held).toEqual(['Only once']);
    // If the second try wins, its answer belongs to the page now open and is heard to its end
    // before the old one is released. If the first wins, the page's own try comes too late and is
    // turned down with a notice.
    if (winner === 'second') await hearOut(page);
    await late.release();
    if (winner === 'first') await expectNotice(page, 'You have just sent this message');
    await hearOut(page);
    await expect(sendAgain(page)).toHaveCount(0);
    await expect(page.getByText('Only once', { exact: true })).toHaveCount(1);
    expect(await held()).toEqual(['Only once']);
  });
}

test('a refused session leads to the login screen, and the next user to Home', async ({ page, service }) => {
  await openChat(page, service);
  await say(page, 'Hello');
  await hearOut(page);
  await service.fault({ path: SEND, status: 401 });
  await say(page, 'A secret');

  // The next user is a different account, so anything still shown of the first, such as its unsent
  // message, would be a leak between the two.
  const next = newEmail();
  await service.signIn(next);
  await signInByEmail(page, service, next);
  await expect(page.getByRole('tab', { name: 'For You' })).toBeVisible();
  await expect(page.getByRole('dialog', { name: 'Login' })).toHaveCount(0);
  await expect(page.getByText('A secret')).toHaveCount(0);
});

/**
 * One case for the shared test below: begin runs up to the held request, goOn acts while it waits,
 * and finish runs once the answer is in.
 */
interface LateAnswer {
  path: string;
  /** Begins something on a page or in a dialog. */
  begin: (page: Page, service: Service) => Promise<void>;
  /** Gives it up before its answer has come, and opens something else. */
  goOn: (page: Page) => Promise<void>;
  /** What was opened since can be gone on with. */
  finish: (page: Page) => Promise<void>;
}

const editor = (page: Page) => page.getByRole('dialog', { name: 'Edit Profile' });
/**
 * The last match is the one on top when a page beneath has a button of the same name.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();

const lateAnswers: Record<string, LateAnswer> = {
  'a saved profile': {
    path: '/user/update_profile',
    async begin(page, service) {
      await service.signInPage(page, newEmail());
      await openOwnProfile(page);
      await press(page, 'Edit Profile');
      await editor(page).getByLabel('Name', { exact: true }).fill('Wren');
      await press(page, 'Done');
    },
    async goOn(page) {
      await press(page, 'Back');
      await expect(editor(page)).toBeHidden();
      await press(page, 'Edit Profile');
      // The editor now open is a second one; the answer to the first save must neither close it
      // nor wipe these words.
      await editor(page).getByLabel('My Bio').fill('Tall and quiet');
    },
    async finish(page) {
      await press(page, 'Done');
      await expect(page.getByTestId('profile').getByText('Tall and quiet')).toBeVisible();
      // The name from the first save must still stand after the second one.
      await expect(page.getByRole('heading', { name: 'Wren' })).toBeVisible();
    },
  },
  'a posted comment': {
    path: '/comment/publish',
    async begin(page, service) {
      await service.signInPage(page, newEmail());
      await page.goto(`/chat/detail?characterId=${ODALYS}`);
      await page.getByRole('button', { name: /^Odalys/ }).click();
      await page.getByText('Comment Now').click();
      await page.getByRole('textbox').last().fill('What a garden');
      await press(page, 'Send');
    },
    // Typed without choosing a field, so the focus must have stayed in the comment box after Send.
    goOn: (page) => page.keyboard.type(' And'),
    async finish(page) {
      await expectNotice(page, 'Comment posted successfully');
      await expect(page.getByRole('heading', { name: 'Comments(1)' })).toBeVisible();
      await page.keyboard.type(' the bees');
      // " And" came before the answer and " the bees" after it. The posted words are gone and so
      // is the leading space, but nothing typed since is lost.
      await expect(page.getByRole('textbox').last()).toHaveValue('And the bees');
    },
  },
  'a payout form': {
    path: '/subscription/tipalti/payee/supplier_hub_url',
    async begin(page, service) {
      await openBalance(page, service, (email) => service.control('coins', { email, amount: 100_000 }));
      await task(page, 'Exchange 100 Coins').getByRole('button').click();
      await press(page, 'Withdraw');
      await press(page, 'Add Withdrawal Account');
    },
    goOn: (page) => press(page, 'Back'),
    async finish(page) {
      await press(page, 'Withdraw');
      // Withdraw was pressed anew after the late answer, and its own message must be in view, not
      // covered by the form that had been given up.
      await expect(page.getByText('Account is not active')).toBeVisible();
    },
  },
};

for (const [name, { path, begin, goOn, finish }] of Object.entries(lateAnswers)) {
  test(`${name} that comes late closes and covers nothing that was opened since`, async ({
    page,
    service,
  }) => {
    // The hold is set before the case begins and takes one request, so a second one to the same
    // path, like the second save of the profile, goes straight through.
    const answer = await service.hold(path, { times: 1 });
    await begin(page, service);
    await answer.reached();
    await goOn(page);
    const come = page.waitForResponse(`**${path}`);
    await answer.release();
    // The whole answer has to be in before finish runs, so that the app has had it when the checks
    // are made.
    await (await come).finished();
    await finish(page);
  });
}
