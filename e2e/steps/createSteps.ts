import { randomUUID } from 'node:crypto';
import type { Page } from '@playwright/test';
import { expect, type Service } from '../support/fixtures';
import { acceptCrop, chooseFile, photo } from './pickerSteps';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
export const choice = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });

export async function signInCreator(page: Page, service: Service): Promise<string> {
  const email = `${randomUUID()}@wexly.test`;
  await service.signInPage(page, email);
  return email;
}

/** The build for Google Play generates no pictures: this makes the served one take itself for the APK. */
export async function pretendApkBuild(page: Page): Promise<void> {
  await page.route('**/index-*.js', async (route) => {
    const response = await route.fetch();
    const code = await response.text();
    await route.fulfill({
      response,
      body: code.replace(/(androidPackage\\?":\\?")[\w.]+/, '$1ai.orvanthe.wexly'),
    });
  });
}

/** Takes the face that the crop page proposes. A double tap does no more: the form's own button lies beneath. */
export async function acceptFace(page: Page, next = 'Next'): Promise<void> {
  await expect(page.getByRole('img', { name: 'Profile Picture' })).toBeVisible();
  await button(page, next).dblclick();
}

/** From the picture's landing to the page that follows the upload. */
export async function uploadPhoto(page: Page): Promise<void> {
  await chooseFile(page, button(page, /Click to Upload Image/), photo());
  await acceptCrop(page);
  await button(page, 'Upload').click();
}

export async function fillRequiredTexts(page: Page, name: string): Promise<void> {
  await choice(page, 'Female').click();
  await choice(page, 'Private').click();
  await field(page, 'Name').fill(name);
  await field(page, 'Description').fill('Keeps bees on a rooftop.');
  await field(page, 'Opening').fill('"Mind the hive."');
}

/** Presses a form's button; gives what was sent to the path and what it answered. */
export async function submit(page: Page, name: string, path: string) {
  const [reply] = await Promise.all([page.waitForResponse(`**${path}`), button(page, name).dblclick()]);
  return { sent: reply.request().postDataJSON(), ...(await reply.json()) };
}
