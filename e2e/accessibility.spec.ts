import { ODALYS, retell, talk } from './steps/chatSteps';
import { expectAccessible } from './support/accessibility';
import { expect, test } from './support/fixtures';

test('the main pages can be used with a screen reader', async ({ page, service }) => {
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Continue with Email' })).toBeVisible();
  await expectAccessible(page);

  const email = `${crypto.randomUUID()}@wexly.test`;
  await talk(service, email, 2);
  await service.signInPage(page, email);
  await page.goto('/');
  await expect(page.getByRole('link').first()).toBeVisible();
  await expectAccessible(page);

  await page.getByRole('button', { name: 'Search' }).click();
  await expect(page.getByText('Popular Search')).toBeVisible();
  await expectAccessible(page);

  await page.goto(`/chat/detail?characterId=${ODALYS}`);
  await expect(retell(page)).toBeVisible();
  await expectAccessible(page);

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.getByTestId('chats').getByRole('link')).toBeVisible();
  await expectAccessible(page);
});
