import { gzipSync } from 'node:zlib';
import { openSettings } from './steps/chatSettingSteps';
import { ODALYS } from './steps/chatSteps';
import { findNavigation } from './support/everyPage';
import { expect, test } from './support/fixtures';

test.beforeEach(({ page, service }) => service.signInPage(page, 'demo@wexly.test'));

test('the app starts at Home and its tabs switch', async ({ page }) => {
  await page.goto('/');
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  await expect(tab('Home')).toHaveAttribute('aria-selected', 'true');

  await tab('Chats').click();
  await expect(tab('Chats')).toHaveAttribute('aria-selected', 'true');
  await page.goBack();
  await expect(tab('Home')).toHaveAttribute('aria-selected', 'true');

  // Creating opens above the tabs, and leaves the current one as it was.
  await tab('Create').click();
  await expect(page).toHaveURL('/create/profile-detail');
  await page.goBack();
  await expect(tab('Home')).toHaveAttribute('aria-selected', 'true');
});

test('Home shows its cards with little code, and none that the other pages share', async ({
  page,
  request,
}) => {
  const html = await (await request.get('/')).text();
  const scripts = [...html.matchAll(/<script src="([^"]+)"/g)].map(([, address]) => address!);
  // Whatever the page doesn't name itself never comes.
  await page.route(
    ({ pathname }) => pathname.endsWith('.js') && !scripts.includes(pathname),
    () => {},
  );
  await page.goto('/', { waitUntil: 'commit' });
  await expect(page.locator('[role=link][aria-label]').first()).toBeVisible();

  const sizes = await Promise.all(
    scripts.map(async (address) => gzipSync(await (await request.get(address)).body()).length),
  );
  expect(sizes.length).toBeGreaterThan(0);
  // One import in the wrong place, and all of the animations' code comes along.
  expect(sizes.reduce((sum, size) => sum + size)).toBeLessThan(440_000);
});

test('a start in German does not wait for the shared code either', async ({ page, service }) => {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.call('/user/set_language', { language_code: 'de' }, await service.signIn(email));
  const german = await page.context().newPage();
  await service.signInPage(german, email);
  await german.route('**/__common-*', () => {});
  await german.goto('/', { waitUntil: 'commit' });
  await expect(german.getByRole('tab', { name: 'Für dich' })).toBeVisible();
});

test('a link opens its chat, and back leads to the chat list', async ({ page }) => {
  const link = `/chat/detail?characterId=${ODALYS}`;
  await page.goto(link);
  await expect(page.getByRole('button', { name: 'Odalys Fenn', exact: true })).toBeVisible();
  await expect(page).toHaveURL(link);
  await expect(page.getByRole('tab')).toHaveCount(0);

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.getByRole('tab', { name: 'Chats' })).toHaveAttribute('aria-selected', 'true');
});

test("a browser's Back leaves the chat of a link in one step, also with its tools open", async ({ page }) => {
  await page.goto('/gallery');
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  const tools = page.getByRole('button', { name: 'More tools' });
  await tools.click();
  await expect(tools).toHaveAttribute('aria-expanded', 'true');
  await page.goBack();
  await expect(page).toHaveURL('/gallery');
});

test("a browser's Back ends a choosing that began on the way back from the settings of a link's chat", async ({
  page,
}) => {
  await page.goto('/gallery');
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  const tools = page.getByRole('button', { name: 'More tools' });
  for (let time = 0; time < 2; time++) {
    await openSettings(page, 'Save Memories');
    await expect(page.getByRole('checkbox', { name: /^Quick Select/ })).toBeVisible();
    await page.goBack();
    await expect(tools).toBeVisible();
  }
  await page.goBack();
  await expect(page).toHaveURL('/gallery');
});

test("a browser's Back leads to the pages that were seen, each once", async ({ page }) => {
  await page.goto('/');
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'Edit Profile' }).click();
  const editor = page.getByRole('dialog', { name: 'Edit Profile' });
  await editor.getByRole('button', { name: 'Add New' }).click();
  const platforms = page.getByRole('dialog', { name: 'Find Me Elsewhere' });
  await expect(platforms).toBeInViewport();
  await page.goBack();
  await expect(platforms).toBeHidden();
  await page.goBack();
  await expect(editor).toBeHidden();
  await expect(page).toHaveURL('/profile');
  await page.goBack();
  await expect(page).toHaveURL('/');

  // Its own links are steps of the browser, too.
  await page.waitForFunction(findNavigation);
  await page.evaluate(() =>
    window.appNavigation.navigate('WebViewPage', { url: `${location.origin}/may-ball`, title: 'The ball' }),
  );
  const event = page.frameLocator('iframe');
  await event.getByRole('link', { name: 'A story for the way home' }).click();
  await expect(event.getByRole('link', { name: 'Back to the ball' })).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page).toHaveURL('/');

  await page.getByRole('button', { name: 'Search' }).click();
  await expect(page).toHaveURL('/search');
  await page.evaluate(() => window.appNavigation.navigate('MainTabs', { screen: 'Profile' }));
  await expect(page).toHaveURL('/profile');
  await page.goBack();
  await expect(page).toHaveURL('/');
  const home = page.getByRole('tab', { name: 'Home', exact: true });
  await expect(home).toHaveAttribute('aria-selected', 'true');

  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page).toHaveURL('/profile');
  await page.reload();
  await expect(page.getByRole('button', { name: 'Edit Profile' })).toBeVisible();
  await page.goBack();
  await expect(home).toHaveAttribute('aria-selected', 'true');
  await expect(page).toHaveURL('/');
});

test('a page that cannot be fetched says so, and comes once the service is back', async ({
  page,
  service,
}) => {
  // Whoever the app does not know yet would have to sign in.
  await Promise.all([page.waitForResponse('**/api/v1/user/guide_status'), page.goto('/')]);
  await page.getByRole('link', { name: /^[^@]/ }).first().waitFor();
  await service.stop();
  await page.getByRole('tab', { name: 'Chats' }).click();
  await expect(page.getByText(/^We can't reach Wexly/)).toBeVisible();
  await service.start();
  await expect(page.getByRole('heading', { name: 'Time Corridor' })).toBeVisible();
});
