import type { Locator, Page } from '@playwright/test';
import type { WalletReply } from '#/wallet/types';
import { expect, type Service } from '../support/fixtures';

export const button = (within: Page | Locator, name: string): Locator =>
  within.getByRole('button', { name, exact: true });

export const task = (page: Page, name: string): Locator => page.getByRole('group', { name });

/** Both presses come before the page is drawn again. */
export const pressTwice = (target: Locator): Promise<void> =>
  target.evaluate((element: HTMLElement) => {
    element.click();
    element.click();
  });

/** Somebody new stands on the balance page. */
export async function openBalance(
  page: Page,
  service: Service,
  prepare?: (email: string) => Promise<unknown>,
) {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.signInPage(page, email, { shows: ['firstWeek'] });
  const token = await service.signIn(email);
  await prepare?.(email);
  const sent: string[] = [];
  page.on('request', (request) => sent.push(new URL(request.url()).pathname));
  await page.goto('/profile/user-balance');

  const wallet = () => service.call<WalletReply>('/wallet/info', {}, token);
  return {
    email,
    wallet,
    timesSent: (path: string) => sent.filter((address) => address === `/api/v1${path}`).length,
    /** On the screen and in the ledger. */
    async expectGems(gems: number) {
      await expect(page.getByText('My Balance:')).toHaveText(`My Balance: ${gems}`);
      expect((await wallet()).gem_amount).toBe(gems);
    },
  };
}

export async function setUpPayout(page: Page, card: string, { isFailing = false } = {}): Promise<void> {
  await button(page, card).click();
  const form = page.frameLocator('iframe');
  await form.getByLabel('E-mail address').fill('robin@wexly.test');
  await form.getByLabel('Let withdrawals').setChecked(isFailing);
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(form.getByText('Saved.')).toBeVisible();
  await button(page, 'Back').click();
}
