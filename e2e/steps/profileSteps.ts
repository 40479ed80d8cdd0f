import { randomUUID } from 'node:crypto';
import type { Page } from '@playwright/test';
import { expect, type Service } from '../support/fixtures';
import type { Prompt } from '../support/quietAccount';

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

export const tile = (page: Page, name: string) =>
  page.getByTestId('tile').filter({ hasText: name, visible: true });

export async function chooseInMenu(page: Page, name: string, action: string): Promise<void> {
  await tile(page, name).getByRole('button', { name: 'More' }).click();
  const entry = tile(page, name).getByRole('button', { name: action, exact: true });
  // Once the menu has grown. A click that finds it moving scrolls it to the top, under the floating tabs.
  await expect(entry.locator('..')).toHaveCSS('opacity', '1');
  await entry.click();
}

export const selectTab = (page: Page, name: string) =>
  page.getByTestId('profile').getByRole('tab', { name, exact: true }).last().click();

/** A fresh account on this page; gives its address. */
export async function signUp(page: Page, service: Service, shows: Prompt[] = []): Promise<string> {
  const email = `${randomUUID().slice(0, 8)}@wexly.test`;
  await service.signInPage(page, email, { shows });
  return email;
}

export async function openOwnProfile(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByLabel('Profile', { exact: true }).click();
  await expect(button(page, 'Edit Profile')).toBeVisible();
}

/** Accepts the system's alerts; gives the list that their texts come into. */
export function collectAlerts(page: Page): string[] {
  const texts: string[] = [];
  page.on('dialog', (alert) => {
    texts.push(alert.message());
    void alert.accept();
  });
  return texts;
}
