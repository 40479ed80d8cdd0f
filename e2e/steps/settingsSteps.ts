import type { Page } from '@playwright/test';
import type { Filed } from '../../local-service/support/reports';
import { expect, type Service } from '../support/fixtures';
import { expectNotice } from '../support/notices';
import { button, openOwnProfile } from './profileSteps';

export const choice = (page: Page, name: string | RegExp) => page.getByRole('radio', { name, exact: true });

/** From the start to the settings, and on through these rows. */
export async function openSettings(page: Page, ...rows: string[]): Promise<void> {
  await openOwnProfile(page);
  await button(page, 'Settings').click();
  for (const row of rows) await button(page, row).click();
}

/** Sends the report page that is open, and waits until it has gone. */
export async function report(page: Page, title: string, reason: string): Promise<void> {
  await expect(page.getByRole('heading', { name: title })).toBeVisible();
  await choice(page, reason).click();
  await button(page, 'Submit').click();
  await expectNotice(page, 'Report submitted successfully');
  await expect(page.getByRole('heading', { name: title })).toHaveCount(0);
}

export const reportsOf = (service: Service, email: string) => service.control<Filed[]>('reports', { email });
