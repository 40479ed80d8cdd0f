import type { Locator, Page } from '@playwright/test';
import { messageField, ODALYS, say } from './steps/chatSteps';
import { expect, type Service, test } from './support/fixtures';
import { expectNotice } from './support/notices';
import type { Prompt } from './support/quietAccount';

const VALENTINE = '2026-02-14T10:00Z';
const EASTER = '2026-04-05T10:00Z';
const BALL = '2026-05-20T10:00Z';
const CHAT = `/chat/detail?characterId=${ODALYS}`;

/** Signs somebody in on a day of the year; gives their session. */
async function comeOn(
  now: string | undefined,
  page: Page,
  service: Service,
  ...shows: Prompt[]
): Promise<string> {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.control('clock', { now });
  await service.signInPage(page, email, { shows: ['seasons', ...shows] });
  return service.signIn(email);
}

const dialog = (page: Page, name: string) => page.getByRole('dialog', { name });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const webPage = (page: Page) => page.frameLocator('iframe');

async function luckyEggs(service: Service, token: string) {
  const path = '/user/character/relationship/gift/inventory';
  const { items } = await service.call<{ items: { quantity: number }[] }>(
    path,
    { gift_code: 'gift_lucky_egg' },
    token,
  );
  return items[0]?.quantity;
}

async function pullEars(page: Page, distance: number) {
  await button(page, 'Pull the bunny ears to open the Easter surprise').hover();
  await page.mouse.move(187, 450);
  await page.mouse.down();
  await page.mouse.move(187, 450 - distance, { steps: 12 });
  await page.mouse.up();
}

test('banners turn by themselves, and open an event page signed in or a page of the app', async ({
  page,
  service,
}) => {
  await comeOn(undefined, page, service);
  await page.goto('/');
  const banner = (name: string) => page.getByRole('link', { name }).first();
  await expect(banner('A Week of Letters').getByRole('timer')).toHaveText(/^5d:\d\dh:\d\dm:\d\ds$/);
  await expect(banner('Lantern Nights')).toBeInViewport({ ratio: 0.9 });
  await expect(banner('Winter Tales')).toHaveCount(0);

  await banner('A Week of Letters').dispatchEvent('click');
  await expect(webPage(page).getByRole('heading')).toHaveText('A Week of Letters');
  await expect(webPage(page).getByText(/^Welcome, (?!stranger|undefined)/)).toBeVisible();
  await button(page, 'Back').click();

  await banner('Gems for Every Day').dispatchEvent('click');
  await expect(button(page, 'Gem History')).toBeVisible();
});

test("Valentine's opening comes once, and a chat tells of the relationship, roses and golden eggs in turn", async ({
  page,
  service,
}) => {
  await comeOn(VALENTINE, page, service, 'app_relationship_guide_shown');
  // It ends by itself, on a busy machine perhaps before the last picture has come.
  await page.goto('/', { waitUntil: 'commit' });
  await expect(dialog(page, "Valentine's Day")).toBeVisible();
  await page.mouse.click(187, 400);
  await expect(dialog(page, "Valentine's Day")).toBeHidden();
  // The splash is asked for only once no opening is due.
  const splashAsked = page.waitForRequest('**/splash-pv/current');
  await page.reload();
  await splashAsked;
  await expect(dialog(page, "Valentine's Day")).toBeHidden();

  await page.goto(CHAT);
  await expect(button(page, 'Try Now !')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await page.keyboard.press('Escape');
  await page.getByText('Roses for My Valentine').click();
  await button(page, 'Try Now!').click();
  await button(page, 'Try it Now').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the smash waits for Home, needs a full pull, and gives gems and then lucky eggs', async ({
  page,
  service,
}) => {
  const token = await comeOn(EASTER, page, service);
  const status = await service.hold('/user/campaign/daily/status');
  const answered = page.waitForResponse('**/daily/status');
  await page.goto('/');
  await status.reached();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await status.release();
  await answered;
  await expect(button(page, 'Edit Profile')).toBeVisible();
  await expect(dialog(page, 'Daily Egg Smash')).toBeHidden();
  await page.getByRole('tab', { name: 'Home', exact: true }).click();
  await pullEars(page, 50);
  await expect(page.getByText(/^Tap and hold the bunny ears/)).toBeVisible();
  await pullEars(page, 140);
  await expect(page.getByText("Look who's rich! Gem x30!")).toBeVisible();
  await button(page, 'Got it').click();
  await pullEars(page, 140);
  await expect(page.getByText('Lucky Easter Egg x2!')).toBeVisible();
  await button(page, 'Got it').click();
  await expect(dialog(page, 'Daily Egg Smash')).toBeHidden();
  expect(await luckyEggs(service, token)).toBe(2);
});

test('hidden eggs lie where the plan has them, and one whose claim fails stays', async ({
  page,
  service,
}) => {
  const token = await comeOn(EASTER, page, service);
  const { user_id } = await service.call<{ user_id: string }>('/user/info', {}, token);
  const placements = ['home', 'profile', 'balance'].map((pageKey) => ({
    pageKey,
    slotIndex: pageKey === 'balance' ? 0 : 1,
    assetKey: 'egg-2',
  }));
  await page.addInitScript(
    ([key, plan]) => {
      if (!sessionStorage.getItem('hidden')) localStorage.setItem(key!, plan!);
      sessionStorage.setItem('hidden', '1');
    },
    [
      `mmkv.default\\easter_egg_hunt_daily_plan:${user_id}`,
      JSON.stringify({ dateKey: '2026-04-05', placements }),
    ],
  );
  await service.fault({ path: '/user/campaign/daily/draw', code: 3 });
  await service.fault({ path: '/user/campaign/collect/claim', code: 3 });
  await page.goto('/');
  await expectNotice(page, 'Daily Egg Smash is temporarily unavailable');
  for (const _ of [1, 2])
    await service.call('/user/campaign/daily/draw', { activity_code: 'easter_egg_smash' }, token);

  const egg = button(page, 'Hidden Easter Egg');
  const refused = page.waitForResponse('**/collect/claim');
  await egg.click();
  await refused;
  async function find() {
    await egg.click();
    await button(page, 'Got it').click();
    await expect(egg).toHaveCount(0);
  }
  await find();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await find();
  await page.goto('/profile/user-balance');
  await find();
  expect(await luckyEggs(service, token)).toBe(2 + 3);
});

test('a reply at Easter drops a lucky egg, its guide follows, and it can be given at once', async ({
  page,
  service,
}) => {
  await comeOn(EASTER, page, service);
  await page.goto(CHAT);
  const middleOf = async (picture: Locator) => {
    const box = await picture.boundingBox();
    return box ? box.x + box.width / 2 : Number.NaN;
  };
  const spot = dialog(page, 'Golden Easter Eggs').locator('img').last();
  const gift = page
    .getByLabel(/^Golden Egg/)
    .locator('img')
    .first();
  await expect.poll(async () => Math.abs((await middleOf(spot)) - (await middleOf(gift)))).toBeLessThan(2);
  await button(page, 'Try it Now').click();
  await say(page, 'Happy Easter!');
  await expect(page.getByText('You found a Lucky Easter Egg!', { exact: true })).toBeVisible();
  await button(page, 'Got it').click();
  await expect(dialog(page, 'You found a LUCKY Easter Egg!')).toBeHidden();
  await button(page, 'Lucky Egg, 1').click();
  await expect(button(page, 'Lucky Egg, 0')).toBeVisible();
});

test("the splash leads to the ball's page, and that into a chat with each guide and back", async ({
  page,
  service,
}) => {
  await comeOn(BALL, page, service);
  await page.goto('/');
  const splash = dialog(page, 'May Ball');
  await expect(splash.getByRole('timer')).toContainText('21d:13h');
  await expect
    .poll(() => splash.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0);
  await button(page, 'View Details').click();

  for (const [link, guide] of [
    ['Bring Rosalind a flower', 'Every Dance Deserves a Flower'],
    ['Take a Polaroid with Bram', 'Capture This Moment'],
  ] as const) {
    await expect(webPage(page).getByText(/^Welcome, (?!stranger)/)).toBeVisible();
    await webPage(page).getByText(link).click();
    await expect(messageField(page)).toBeVisible();
    await dialog(page, guide).click();
    await expect(dialog(page, guide)).toBeHidden();
    await page.goBack();
  }
  await webPage(page).getByText('Meet the host').click();
  await expect(button(page, 'Follow')).toBeVisible();
});

test('on a small screen a splash without its video can still be left, for good', async ({
  page,
  service,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await comeOn(BALL, page, service);
  await page.route('**/ball.webm', (route) => route.abort());
  await page.goto('/');
  await expect(page.getByText('Rendezvous')).toBeVisible();
  await expect(button(page, 'View Details')).toBeInViewport({ ratio: 1 });
  await button(page, 'Close').click();
  // The smash is asked for only once no splash is due.
  const smashAsked = page.waitForRequest('**/daily/status');
  await page.reload();
  await smashAsked;
  await expect(dialog(page, 'May Ball')).toBeHidden();
});
