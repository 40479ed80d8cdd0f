import type { Locator, Page } from '@playwright/test';

export const button = (page: Page, name: string | RegExp): Locator =>
  page.getByRole('button', { name, exact: true });

/** A row of the settings page; its name goes on with its value. */
export const settingRow = (page: Page, title: string): Locator => button(page, new RegExp(`^${title}`));

export const modelButton = (page: Page): Locator => button(page, /^Choose a Model/);

/** From the chat to its settings, and on through one of their rows. */
export async function openSettings(page: Page, row?: string): Promise<void> {
  await button(page, 'Chat Settings').click();
  if (row) await settingRow(page, row).click();
}
