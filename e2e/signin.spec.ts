import type { Page } from '@playwright/test';
import { hearOut, messageField, openChat, say } from './steps/chatSteps';
import { expect, test } from './support/fixtures';
import { expectNotice } from './support/notices';

const loginScreen = (page: Page) => page.getByRole('dialog', { name: 'Login' });

/** The address of whoever the app takes for signed in. */
const signedInUser = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('mmkv.default\\user-storage') ?? '{}').state?.email);

async function signInByEmail(page: Page, email: string, codeFor: (email: string) => Promise<string>) {
  await page.getByRole('button', { name: 'Continue with Email' }).click();
  const address = page.getByPlaceholder('name@example.com');
  await address.fill(email);
  await address.press('Enter');
  const code = page.getByPlaceholder('your code');
  await expect(code).toBeFocused();
  await code.fill('wrong!');
  await code.press('Enter');
  await expectNotice(page, 'Login Error: Invalid code');
  await code.fill(await codeFor(email));
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(loginScreen(page)).toBeHidden();
  expect(await signedInUser(page)).toBe(email);
}

/** From the next start on: how often the login screen has appeared, be it for a moment. */
async function countLoginScreens(page: Page): Promise<() => Promise<number>> {
  await page.addInitScript(() => {
    const counted = window as unknown as { loginScreens: number };
    counted.loginScreens = 0;
    let shown = false;
    new MutationObserver(() => {
      const found = !!document.querySelector('[role=dialog][aria-label=Login]');
      if (found && !shown) counted.loginScreens += 1;
      shown = found;
    }).observe(document, { subtree: true, childList: true });
  });
  return () => page.evaluate(() => (window as unknown as { loginScreens: number }).loginScreens);
}

test('the last of the terms is in sight in a small window', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto('/');
  await expect(page.getByRole('link', { name: 'Privacy Policy' })).toBeInViewport({ ratio: 1 });
});

test('who signed in by e-mail stays so, also while the service fails, until the session ends', async ({
  page,
  service,
}) => {
  const codeFor = (email: string) => service.emailCode(email);
  await page.goto('/');
  await signInByEmail(page, 'ada@wexly.test', codeFor);

  const loginScreens = await countLoginScreens(page);
  const restored = () => page.waitForResponse('**/api/v1/user/guide_status');
  await Promise.all([restored(), page.reload()]);
  await page.waitForLoadState('networkidle');
  expect(await loginScreens()).toBe(0);

  for (const failure of [{ status: 500 }, { drop: true }]) {
    await service.fault({ path: '*', times: 100, ...failure });
    await page.reload();
    await page.waitForLoadState('networkidle');
    expect(await loginScreens()).toBe(0);
    expect(await signedInUser(page)).toBe('ada@wexly.test');
    await service.clearFaults();
  }

  // A month later.
  await page.clock.install({ time: Date.now() + 30 * 24 * 3600_000 });
  await page.reload();
  await expect(loginScreen(page)).toBeVisible();
  await page.clock.setSystemTime(Date.now());
  expect(await signedInUser(page)).toBeNull();
  await signInByEmail(page, 'grace@wexly.test', codeFor);
  expect(await loginScreens()).toBe(1);
});

test('a session that ended leaves nothing of its user on the device but what they have not sent', async ({
  page,
  service,
}) => {
  await openChat(page, service);
  await say(page, 'Between you and me.');
  await hearOut(page);
  await messageField(page).fill('And another thing');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.getByText('And another thing')).toBeVisible();
  const traces = ['Between you and me', 'And another thing', 'last_message_content', '@wexly.test'];
  const found = () =>
    page.evaluate((texts) => {
      const kept = Object.values(localStorage).join();
      return texts.filter((text) => kept.includes(text));
    }, traces);
  expect(await found()).toEqual(traces.slice(1));

  await page.clock.setFixedTime(Date.now() + 30 * 24 * 3600_000);
  await page.goto('/');
  await expect(loginScreen(page)).toBeVisible();
  expect(await found()).toEqual(['And another thing']);
});

test("whoever is new sees the app's sign until there is a way to sign in", async ({ page }) => {
  const splash = page.locator('#splash');
  const reached = new Promise<() => void>((resolve) => {
    page.route('**/LoginPage-*', (route) => resolve(() => route.continue()));
  });
  await page.goto('/', { waitUntil: 'commit' });
  const release = await reached;
  await expect(loginScreen(page)).toBeAttached();
  await expect(splash).toBeVisible();
  release();
  await expect(page.getByRole('button', { name: 'Continue with Email' })).toBeVisible();
  await expect(splash).toHaveCount(0);
});

test('a login screen that cannot be fetched says so, and comes once it can be', async ({ page }) => {
  let isReachable = false;
  await page.route('**/LoginPage-*', (route) => (isReachable ? route.continue() : route.abort()));
  await page.goto('/');
  await expect(page.locator('#splash')).toHaveCount(0);
  await expect(loginScreen(page).getByText(/^We can't reach Wexly/)).toBeVisible();
  isReachable = true;
  await expect(page.getByRole('button', { name: 'Continue with Email' })).toBeVisible();
});

for (const provider of ['Google', 'Apple']) {
  test(`one press signs in with ${provider}`, async ({ page }) => {
    await page.goto('/');
    await page.getByRole('button', { name: `Continue with ${provider}` }).click();
    await expect(loginScreen(page)).toBeHidden();
    expect(await signedInUser(page)).toBe(`${provider.toLowerCase()}@wexly.test`);
  });
}
