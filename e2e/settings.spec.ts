import { truncateSync, writeFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { deTranslation as de } from '#/i18n/tables/de';
import type { Filed } from '../local-service/support/reports';
import { ODALYS, talk } from './steps/chatSteps';
import { pretendApkBuild } from './steps/createSteps';
import { signInByEmail } from './steps/loginSteps';
import { dialog } from './steps/mediaSteps';
import { chooseFile, photo } from './steps/pickerSteps';
import { button, collectAlerts, signUp } from './steps/profileSteps';
import { choice, openSettings } from './steps/settingsSteps';
import { pressTwice } from './steps/walletSteps';
import { expectAccessible } from './support/accessibility';
import { expect, test } from './support/fixtures';
import { expectNotice } from './support/notices';

const MiB = 1024 * 1024;
const ONLY_OFF_GOOGLE_PLAY = ['Security', 'Community Guidelines', 'Terms of Service', 'Official Website'];

const about = (page: Page) => page.getByTestId('settings_about_wexly_click');

/** Presses a button; gives the address that it opens outside the app, and what is answered there. */
async function follow(page: Page, name: string) {
  const [request] = await Promise.all([
    page.context().waitForEvent('request', (asked) => asked.isNavigationRequest()),
    button(page, name).click(),
  ]);
  await page.bringToFront();
  return { path: new URL(request.url()).pathname, body: await (await fetch(request.url())).text() };
}

test.afterEach(({ service }) => service.control('announce_update'));

test('on Google Play: the guide, About, the block list, the language, and a log-out without the service', async ({
  page,
  service,
}) => {
  await signUp(page, service);
  await openSettings(page, 'Account & Security');
  for (const row of [...ONLY_OFF_GOOGLE_PLAY, 'Limitless'])
    await expect(page.getByText(row, { exact: true })).toHaveCount(0);
  await expectAccessible(page);
  await about(page).click();
  await expect(page.getByText("You're already using the latest version.")).toBeVisible();
  await button(page, 'Back').click();

  await button(page, 'Blocked').click();
  await button(page, 'Add').click();
  await expect(page.getByText('No results')).toBeVisible();
  await page.getByPlaceholder('Enter UID').pressSequentially('Hazel & Hound');
  await expect(page.getByPlaceholder('Enter UID')).toHaveValue('Hazel & Hound');
  await button(page, 'Add').click();
  await expectNotice(page, 'Success');
  await button(page, 'Back').click();
  await button(page, 'Remove').click();
  await expect(page.getByText('Add users you don’t want to see')).toBeVisible();
  await button(page, 'Back').click();

  const guide = await follow(page, "Beginner's Guide");
  expect(guide).toEqual({ path: '/docs/creators-guide-en.pdf', body: expect.stringMatching(/^%PDF/) });

  await button(page, 'Language').click();
  await choice(page, 'Deutsch').click();
  await service.fault({ path: '/user/set_language', code: 3 });
  const save = await service.hold('/user/set_language');
  await button(page, 'Done').click();
  const language = page.getByTestId('settings_language_click');
  await expect(language).toContainText(de.Language!);
  await save.release();
  await expectNotice(page, de['Save failed']!);
  await language.click();
  await expect(choice(page, 'English')).toBeChecked();
  await button(page, 'Back').click();

  await service.fault({ path: '*', drop: true, times: 99 });
  await button(page, 'Log out').click();
  await button(page, 'Confirm').click();

  // A browser's Back closes the form, and isn't held up by the screen itself.
  const address = page.url();
  await button(page, 'Continue with Email').click();
  await expect(page.getByPlaceholder('name@example.com')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Continue with Email')).toBeVisible();
  await expect(page).toHaveURL(address);
  await page.goBack();
  await expect(page).not.toHaveURL(address);
});

test('the other builds have the policies, Follow Us, and Limitless, which Home follows', async ({
  page,
  service,
}) => {
  await signUp(page, service);
  await pretendApkBuild(page);
  await openSettings(page, 'Account & Security');
  for (const row of ONLY_OFF_GOOGLE_PLAY) await expect(button(page, row)).toBeVisible();
  await button(page, 'Security').click();
  expect((await follow(page, 'Privacy Policy')).path).toBe('/privacy-policy');
  await button(page, 'Back').click();

  const limitless = page.getByRole('switch', { name: 'Limitless' });
  await limitless.click();
  await button(page, 'Cancel').click();
  await expect(limitless).not.toBeChecked();
  const asked = (path: RegExp) =>
    page.waitForRequest(
      (request) => path.test(request.url()) && !!request.postData()?.includes('"nsfw":true'),
    );
  const [tags, feed] = [asked(/character\/tags/), asked(/recommend|series|home/)];
  await limitless.click();
  await button(page, 'Enable').click();
  await expect(limitless).toBeChecked();
  await tags;
  await button(page, 'Back').click();

  await button(page, 'Follow Us').click();
  expect((await follow(page, 'Tiktok')).path).toBe('/follow');
  await button(page, 'Back').click();
  await page.getByLabel('Home', { exact: true }).click();
  await feed;
});

test('feedback takes eight pictures and a video, and loses nothing when it fails', async ({
  page,
  service,
}, info) => {
  const email = await signUp(page, service);
  const alerts = collectAlerts(page);
  await openSettings(page, 'Feedback');
  const text = page.getByRole('textbox', { name: 'Feedback' });
  await choice(page, /^Bug Report/).click();
  await text.fill('  ');
  await expect(button(page, 'Submit')).toBeDisabled();
  await text.fill(' It broke. ');

  const long = info.outputPath('long.mp4');
  writeFileSync(long, '');
  truncateSync(long, 100 * MiB + 1);
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, 'Video').click()]);
  await chooser.setFiles(long);
  await expectNotice(page, 'Upload Failed: File size exceeds 100MB.');
  await chooseFile(page, button(page, 'Video'), {
    name: 'a.webm',
    mimeType: 'video/webm',
    buffer: Buffer.alloc(99),
  });
  await expect(button(page, 'Remove')).toHaveCount(1);

  const small = photo(40, 40);
  await chooseFile(page, button(page, 'Image'), {
    ...small,
    buffer: Buffer.concat([small.buffer, Buffer.alloc(11 * MiB)]),
  });
  await expect(button(page, 'Remove')).toHaveCount(2);
  await button(page, 'Submit').click();
  await expectNotice(page, 'Submission Failed');
  await button(page, 'Remove').first().click();

  const unreadable = { name: 'a.heic', mimeType: 'image/heic', buffer: Buffer.alloc(99) };
  await chooseFile(page, button(page, 'Image'), [small, unreadable]);
  await expectNotice(page, 'Failed to upload image');
  await expect(button(page, 'Remove')).toHaveCount(2);
  await chooseFile(page, button(page, 'Image'), Array(9).fill(small));
  await expect(button(page, 'Image')).toHaveCount(0);
  await expect.poll(() => alerts.join()).toContain('Only the first 8 images have been added');
  await pressTwice(button(page, 'Submit'));
  await expectNotice(page, 'Submission Successful');
  await expect(button(page, 'Log out')).toBeVisible();
  expect(await service.control<Filed[]>('feedback', { email })).toEqual([
    {
      type: 'report',
      content: ' It broke. ',
      files: [...Array(8).fill('image/jpeg'), 'video/webm'],
      device_info: expect.stringContaining('"DeviceType":"Phone"'),
    },
  ]);
});

test('an account is deleted on a small screen, and comes back with a sign-in', async ({ page, service }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const email = await signUp(page, service);
  const token = await service.signIn(email);
  const { user_id } = await service.call<{ user_id: string }>('/user/info', {}, token);
  await openSettings(page, 'Account & Security', 'Delete Account', 'Starting Over');
  await choice(page, 'Start fresh (to clear all memory)').click();
  await choice(page, 'Yes').click();
  await expect(button(page, 'Next')).toBeDisabled();
  await page.getByPlaceholder(/^Please leave your email/).fill(' me@example.com ');
  await expectAccessible(page);
  await button(page, 'Next').click();
  await button(page, 'Continue Deletion').click();

  const confirm = dialog(page, 'Delete Account').getByRole('button', { name: 'Delete Account' });
  await service.fault({ path: '/user/delete', code: 3 });
  await button(page, 'Permanently Delete').click();
  await confirm.click();
  await expectNotice(page, 'Delete failed');
  await expect(confirm).toHaveCount(0);

  const sent: unknown[] = [];
  page.on(
    'request',
    (request) => request.url().endsWith('/user/delete') && sent.push(request.postDataJSON()),
  );
  const deletion = await service.hold('/user/delete');
  await button(page, 'Permanently Delete').click();
  await pressTwice(confirm);
  await deletion.reached();
  await button(page, 'Cancel').click();
  await expect(confirm).toHaveAttribute('aria-busy', 'true');
  await deletion.release();
  await expect(button(page, 'Continue with Email')).toBeVisible();
  expect(sent).toMatchObject([
    { secondary_reason_type: 2, is_open_to_interview: true, interview_email: 'me@example.com' },
  ]);

  await signInByEmail(page, service, email);
  await expect(dialog(page, 'Login')).toHaveCount(0);
  expect(await service.call('/user/info', {}, await service.signIn(email))).toMatchObject({
    user_id,
    is_deleted: false,
  });
  await expect(service.call('/user/info', {}, token)).rejects.toThrow('Authentication is invalid');
});

test('a normal update can be put off, and About still offers it', async ({ page, service }) => {
  await signUp(page, service);
  await service.control('announce_update', { update: 'normal' });
  await page.goto('/');
  await expect(dialog(page, 'Update')).toContainText('• Three more voices.');
  await button(page, 'Close').click();
  await page.getByLabel('Profile', { exact: true }).click();
  await button(page, 'Settings').click();
  await expect(about(page)).toContainText('New Version');
  await about(page).click();
  expect((await follow(page, 'Update')).path).toBe('/download');
});

test('there is no way past a strong update, not even to sign in', async ({ page, service }) => {
  await service.control('announce_update', { update: 'strong' });
  await page.goto('/');
  expect((await follow(page, 'Update')).path).toBe('/download');
  await page.keyboard.press('Escape');
  await expect(button(page, 'Close')).toHaveCount(0);
  await button(page, 'Update').click({ trial: true });
});

test('after a failed first look for updates the settings look again, and nothing rises', async ({
  page,
  service,
}) => {
  await signUp(page, service);
  await service.control('announce_update', { update: 'strong' });
  await service.fault({ path: '/version/upgrade_msg.json', status: 503 });
  const failed = page.waitForResponse('**/upgrade_msg.json');
  await page.goto('/');
  expect((await failed).request().headers()).not.toHaveProperty('platform');
  await page.getByLabel('Profile', { exact: true }).click();
  await button(page, 'Settings').click();
  await expect(about(page)).toContainText('New Version');
  await expect(dialog(page, 'Update')).toHaveCount(0);
});

test('a like brings the rating prompt, whose complaint leads to the feedback page', async ({
  page,
  service,
}) => {
  await talk(service, await signUp(page, service, ['rating']), 1);
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  await button(page, 'Like').click();
  await button(page, 'Write a Complaint').click();
  await expect(choice(page, /^Bug Report/)).toBeVisible();
  await expect(dialog(page, 'Enjoying Wexly?')).toHaveCount(0);
});
