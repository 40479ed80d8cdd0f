import type { Locator, Page } from '@playwright/test';
import type { Service } from '../support/fixtures';
import type { Prompt } from '../support/quietAccount';
import { ODALYS } from './chatSteps';

/** Somebody new has a past with Odalys, as `local-service/relationship/pasts.ts` knows them, and opens her chat. */
export async function openChatWithPast(page: Page, service: Service, past: object, shows: Prompt[] = []) {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.signInPage(page, email, { shows });
  await service.control('relationship', { email, characterId: ODALYS, ...past });
  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  return { email, token: await service.signIn(email) };
}

export const badge = (page: Page, level: number): Locator =>
  page.getByRole('button', { name: `Relationship Level: LV${level}`, exact: true });

export const levelSheet = (page: Page): Locator =>
  page.getByRole('dialog', { name: 'Relationship Level', exact: true });
