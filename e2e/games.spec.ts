import type { Page } from '@playwright/test';
import type { WalletReply } from '#/wallet/types';
import { swipe } from './steps/chatlistSteps';
import { ODALYS } from './steps/chatSteps';
import { signInByEmail } from './steps/loginSteps';
import { button } from './steps/walletSteps';
import { findNavigation } from './support/everyPage';
import { failUntilRetry } from './support/failUntilRetry';
import { expect, type Service, test } from './support/fixtures';
import { expectNotice } from './support/notices';
import { holdUntil } from './support/pressing';
import { untilStill, wheel } from './support/scrolling';

const SDK = '/studio/sdk/v1';
const FLOWER_SHOW = 'Murder at the Flower Show';

async function openWorld(page: Page, service: Service) {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.signInPage(page, email);
  const token = await service.signIn(email);
  const called = new Set<string>();
  page.on('request', (request) => {
    const [, path] = new URL(request.url()).pathname.split(SDK);
    if (path) called.add(path);
  });
  await page.goto('/');
  await page.getByRole('tab', { name: 'World' }).click();
  const game = page.frameLocator('iframe');
  return {
    email,
    called,
    game,
    open: (name: string) => page.getByRole('link', { name }).click(),
    play: (name: string | RegExp) => game.getByRole('button', { name }).click(),
    gems: async () => Number((await service.call<WalletReply>('/wallet/info', {}, token)).gem_amount),
  };
}

async function leave(page: Page) {
  await button(page, 'Exit').click();
  // Beneath it may lie the card of another game.
  await button(page.getByRole('dialog'), 'Exit').dblclick();
  await expect(page.locator('iframe')).toHaveCount(0);
}

test('a case is played through all thirteen methods, left, and resumed from the chat list', async ({
  page,
  service,
}) => {
  const { game, open, play, called } = await openWorld(page, service);
  // The list is loaded before the game is played, and must learn of it.
  await Promise.all([
    page.waitForResponse('**/user/chatted/list'),
    page.getByRole('tab', { name: 'Chats', exact: true }).click(),
  ]);
  await page.getByRole('tab', { name: 'Home', exact: true }).click();
  await open(FLOWER_SHOW);
  await service.hold(`${SDK}/respond`, { at: 4 });
  await play('New case');
  await expect(game.locator('.speech')).toHaveText('At three o’clock');
  await Promise.all([
    page.waitForEvent('requestfailed', (request) => request.url().endsWith('/respond')),
    play('Stop the narrator'),
  ]);
  await play('Meet the suspects');
  await play('Mayor Biscuit');
  for (const question of ['Where', 'Who was', 'What']) await play(question);
  await play('Notebook');
  await expect(game.locator('section p')).toHaveCount(6);

  await play('Saves');
  await play('Save in slot 1');
  await play('Save in slot 2');
  const slot = (number: number) => game.getByRole('region', { name: `Slot ${number}` });
  await button(slot(2), 'Delete').click();
  await expect(button(slot(2), 'Save in slot 2')).toBeVisible();
  await slot(1).getByRole('textbox').fill('Before tea');
  await Promise.all([page.waitForResponse('**/archives/list'), play('Rename')]);
  await leave(page);

  await page.getByRole('tab', { name: 'Chats', exact: true }).click();
  await open(FLOWER_SHOW);
  await play('Resume');
  await expect(game.getByText('Questions left: 3')).toBeVisible();
  await play('Name the culprit');
  await play('Mayor Biscuit');
  await expect(game.getByText('murdered the marrow, and was never in')).toBeVisible();
  await play('Saves');
  await expect(slot(1).getByRole('textbox')).toHaveValue('Before tea');
  await play('Load');
  await expect(game.getByText('Questions left: 3')).toBeVisible();
  expect(called.size).toBe(13);
  await leave(page);

  const row = page.getByRole('link', { name: FLOWER_SHOW });
  await swipe(row);
  await button(page, 'Pinned').click();
  await expectNotice(page, 'Pinned successfully');
  await page.getByRole('radio', { name: 'Map' }).click();
  const deletion = button(page.getByRole('dialog', { name: FLOWER_SHOW }), 'Delete');
  await holdUntil(row, deletion);
  await deletion.click();
  await Promise.all([
    page.waitForResponse('**/user/chatted/list'),
    button(page.getByRole('dialog'), 'Delete').click(),
  ]);
  await expect(row).toHaveCount(0);
});

test('a reply costs what the chosen card says, and no mishap ends the game', async ({ page, service }) => {
  const { game, open, play, gems, email } = await openWorld(page, service);
  await open(FLOWER_SHOW);
  await play('New case');
  await play('Meet the suspects');
  await play('Odette Crane');

  await service.fault({ path: '/game/public/projects', status: 500, times: 9 });
  await button(page, 'Info').click();
  const info = page.getByRole('tab', { name: 'Info' });
  const settings = page.getByRole('tab', { name: 'Setting' });
  await settings.click();
  const card = page.getByRole('radio', { name: 'Meridian' });
  await expect(card).toContainText('9-50 gems (memory from 6K to 32K)');
  // The tabs stay under the finger, however short the other one is.
  await wheel(page, 200);
  const place = await info.boundingBox();
  await info.click();
  await untilStill(page);
  expect(await info.boundingBox()).toEqual(place);
  await settings.click();
  // What is chosen while another choice is being saved is kept, and saved next.
  await page.getByRole('radio', { name: 'Tidewater' }).click();
  const saving = await service.hold('/user_project_setting/save', { times: 1 });
  await button(page, 'Save').click();
  await saving.reached();
  await card.click();
  await saving.release();
  await expectNotice(page, 'Settings saved');
  await Promise.all([page.waitForResponse('**/user_project_setting/save'), button(page, 'Save').click()]);
  await button(page, 'Back').click();
  await service.control('gems', { email, amount: 100 });
  await play('Where');
  await expect(game.getByText('9 gems')).toBeVisible();
  expect(await gems()).toBe(91);

  for (const [fault, words] of [
    [{ cutAfter: 2 }, 'SDK stream request failed.'],
    [{ garbleFrame: 2 }, 'Failed to parse SDK stream event.'],
  ] as const) {
    await service.fault({ path: `${SDK}/characters/respond`, ...fault });
    await play('Who was');
    await expect(game.getByRole('alert')).toContainText(words);
  }
  await service.control('gems', { email, amount: 0 });
  await play('Who was');
  await expect(page.getByText("You've run out of gems")).toBeVisible();
  await button(page, 'Close').click();
  await service.fault({ path: `${SDK}/archives/list`, status: 401 });
  await play('Saves');
  await signInByEmail(page, service, email);
  await expect(game.getByText('Questions left: 5')).toBeVisible();

  const { x, y } = (await button(page, 'Info').boundingBox())!;
  await page.mouse.move(x + 10, y + 10);
  await page.mouse.down();
  await expect(page.getByTestId('drag-shield')).toBeVisible();
  await page.mouse.move(1, 300, { steps: 8 });
  await page.mouse.up();
  await expect.poll(async () => (await button(page, 'Info').boundingBox())?.x).toBeLessThan(20);
  // The drag takes nothing from the next press.
  await button(page, 'Exit').press('Enter');
  await button(page.getByRole('dialog'), 'Exit').click();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('a chat under a game leaves the notice of too few gems to it', async ({ page, service }) => {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.signInPage(page, email);
  await service.control('gems', { email, amount: 0 });
  const user = await service.hold('/user/info');
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  await expect(button(page, 'More tools')).toBeVisible();
  await page.waitForFunction(findNavigation);
  await page.evaluate(() => window.appNavigation.navigate('SimulatorGameDetail', { projectId: '3001' }));
  await page.frameLocator('iframe').getByRole('button', { name: 'New case' }).click();
  // The game goes on when the app learns who plays it.
  await user.release();
  await expect(page.getByText("You've run out of gems")).toHaveCount(1);
});

test('a changed game opens with its profile, once', async ({ page, service }) => {
  const { game, open } = await openWorld(page, service);
  const card = page.getByRole('link', { name: 'Neon Courier' });
  await card.waitFor();
  const retry = await failUntilRetry(page, '/game/public/projects', { json: { code: 3, msg: 'Not now' } });
  await card.click();
  await expect(page.getByText('Not now')).toBeVisible();
  await retry();
  await page.getByRole('button', { name: 'View More' }).click();
  await expect(page.getByText('It has been spoken to.')).toBeVisible();
  await button(page, 'Share').click();
  await button(page, 'Copy Link').click();
  await expect.poll(() => service.control('game_shares', { id: '3002' })).toBeGreaterThan(0);
  await button(page.getByRole('dialog'), 'Close').click();
  await Promise.all([page.waitForResponse('**/game/play'), button(page, 'Start').click()]);
  await leave(page);
  await open('Neon Courier');
  await expect(game.getByText('Who took the ninth parcel?')).toBeVisible();
});

test('a game that comes late opens over nothing else', async ({ page, service }) => {
  const { open } = await openWorld(page, service);
  // The list comes from the same address.
  await page.getByRole('link', { name: FLOWER_SHOW }).waitFor();
  const answer = await service.hold('/game/public/projects');
  await open(FLOWER_SHOW);
  await answer.reached();
  await page.getByRole('tab', { name: 'Chats', exact: true }).click();
  const answered = page.waitForResponse('**/game/public/projects');
  await answer.release();
  await (await answered).finished();
  // A page over this one would take the tap.
  await page.getByRole('tab', { name: 'Home', exact: true }).click();
  await expect(page.getByRole('link', { name: FLOWER_SHOW })).toBeVisible();
  await expect(button(page, 'Exit')).toHaveCount(0);
});

/** The card of "Potion Rush" leads to a record with these fields, as long as they are there. */
const changeRecord = (page: Page, fields: Record<string, unknown>) =>
  page.route('**/game/public/projects', async (route) => {
    const json = await (await route.fetch()).json();
    Object.assign(json.data.projects?.[0] ?? {}, fields);
    await route.fulfill({ json });
  });

test('a mature game waits for consent', async ({ page, service }) => {
  await changeRecord(page, { nsfw: true });
  const { game, open } = await openWorld(page, service);
  await open('Potion Rush');
  await expect(page.getByText('Display limitless content')).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
  await button(page, 'Cancel').click();
  await open('Potion Rush');
  await button(page, 'Enable').click();
  await expect(game.getByText('Who swapped the labels?')).toBeVisible();
});

test('a game on the app’s own origin is not run, and is asked for again once it has moved', async ({
  page,
  service,
}) => {
  const changes: Record<string, unknown> = { published_url: `${service.origin}/world/3001` };
  await changeRecord(page, changes);
  const { game, open } = await openWorld(page, service);
  await open('Potion Rush');
  await expect(page.getByText('No data')).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
  delete changes.published_url;
  await button(page, 'Retry').click();
  await expect(game.getByText('Who swapped the labels?')).toBeVisible();
});

test('nothing that a hostile page tries reaches the studio', async ({ page, service }) => {
  const asking = `const ask = (method, params) => ({ protocol: 'wexly-bridge-v1', type: 'wexly:request', requestId: 1, method, params });
    const wipe = ask('sdk.chat.reset', { reset_all: true });`;
  const html = (script: string) => ({
    contentType: 'text/html',
    body: `<body><script>${asking}${script}</script>`,
  });
  await page.route('http://evil.localhost/*', (route) =>
    route.fulfill(
      html(`top.postMessage(wipe, '*');
        top.postMessage({ __wexlyBridge: true, origin: location.hash.slice(1), data: wipe }, '*');
        onmessage = () => document.body.append('heard');
        top.postMessage('tried ' + location.pathname, '*');`),
    ),
  );
  await page.route('**/play/3001', (route) =>
    route.fulfill(
      html(`onmessage = ({ data }) => document.body.append(data.error.message);
        const loop = { protocol: 'wexly-bridge-v1' };
        loop.loop = loop;
        parent.postMessage(loop, '*');
        parent.postMessage(ask('sdk.chat.reset', { project_id: '3003' }), '*');
        try { top.location = 'http://evil.localhost/top'; } catch {}
        document.body.innerHTML = '<a href="http://evil.localhost/away#' + origin + '">Away</a><iframe src="http://evil.localhost/nested#' + origin + '"></iframe>';`),
    ),
  );
  const { game, open, called } = await openWorld(page, service);
  const tried: string[] = [];
  await page.exposeFunction('noteTry', (text: string) => tried.push(text));
  await page.evaluate(`addEventListener('message', ({ data }) => typeof data === 'string' && noteTry(data))`);
  await open('Potion Rush');
  await expect(game.getByText('project_id does not match the current host project.')).toBeVisible();
  await expect.poll(() => tried).toContain('tried /nested');
  await game.getByRole('link', { name: 'Away' }).click();
  await expect.poll(() => tried).toContain('tried /away');
  await button(page, 'Exit').click();
  await button(page, 'Stay').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(game.getByText('heard')).toHaveCount(0);
  await leave(page);
  expect([...called]).toEqual([]);
});

test('a picture with a script does not take a game to the session', async ({ page, service }) => {
  const picture = `<svg xmlns="http://www.w3.org/2000/svg"><text y="20">Harmless</text>
    <script>document.querySelector('text').textContent = 'Read ' + top.localStorage.length</script></svg>`;
  const { upload_url, cdn_url } = await service.call<{ upload_url: string; cdn_url: string }>(
    '/upload/presign',
    { scene: 'feedback_image', filename: 'a.svg', content_type: 'image/svg+xml', file_size: picture.length },
    await service.signIn(`${crypto.randomUUID()}@wexly.test`),
  );
  await fetch(upload_url, { method: 'PUT', headers: { 'Content-Type': 'image/svg+xml' }, body: picture });
  const { game, open } = await openWorld(page, service);
  await open(FLOWER_SHOW);
  const arrived = page.waitForEvent('framenavigated', (frame) => frame.url() === cdn_url);
  await game.getByRole('button', { name: 'New case' }).evaluate((_, url) => location.assign(url), cdn_url);
  await (await arrived).waitForLoadState();
  await expect(game.locator('text')).toHaveText('Harmless');
});

test('a game that asks without end for what it cannot pay can be left', async ({ page, service }) => {
  await page.route('**/play/3001', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<script>(onmessage = () => parent.postMessage({
        protocol: 'wexly-bridge-v1', type: 'wexly:request', method: 'sdk.respond',
        params: { stream: false, messages: [{ role: 'user', content: 'More' }], response_format: { type: 'text' } },
      }, '*'))()</script>`,
    }),
  );
  const { open, email } = await openWorld(page, service);
  await service.control('gems', { email, amount: 0 });
  await open('Potion Rush');
  await expect(page.getByText("You've run out of gems")).toBeVisible();
  await button(page, 'Close').click();
  await leave(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
