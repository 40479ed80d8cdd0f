import type { Page } from '@playwright/test';
import { expect, type Service } from '../support/fixtures';

/** Signs in by e-mail on the login screen that is open. */
export async function signInByEmail(page: Page, service: Service, email: string): Promise<void> {
  await page.getByRole('button', { name: 'Continue with Email' }).click();
  await page.getByPlaceholder('name@example.com').fill(email);
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await expect(page.getByPlaceholder('your code')).toBeFocused();
  await page.getByPlaceholder('your code').fill(await service.emailCode(email));
  await page.getByRole('button', { name: 'Login' }).click();
}
