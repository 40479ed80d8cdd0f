import type { Page } from '@playwright/test';
import { expect, type Service, test } from './support/fixtures';

async function openSearch(page: Page, service: Service): Promise<void> {
  await service.signInPage(page, `${crypto.randomUUID()}@wexly.test`);
  await page.goto('/');
  await page.getByRole('button', { name: 'Search' }).click();
}

async function search(page: Page, term: string): Promise<void> {
  await page.getByPlaceholder('Search').fill(term);
  await page.keyboard.press('Enter');
}

test('a mistyped name is found; its card opens the chat at once, and the results wait', async ({
  page,
  service,
}) => {
  await openSearch(page, service);
  await search(page, 'Cidnra');
  const card = page.getByRole('link', { name: 'Cindra Vael' });
  await expect(card).toBeVisible();
  // The card knows all that is seen first.
  for (const path of ['/character/get/public', '/chat/history']) await service.hold(path);
  await card.click();
  await expect(page.getByText('Tagline:').first()).toBeVisible();
  await expect(page.getByRole('button', { name: 'Cindra Vael', exact: true })).toBeVisible();

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(card).toBeVisible();
  // An empty field shows what was searched for, until that is cleared.
  await page.getByRole('button', { name: 'Clear' }).click();
  const recent = page.getByRole('button', { name: 'Cidnra' });
  await expect(recent).toBeVisible();
  await page.getByRole('button', { name: 'Clear' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Clear' }).click();
  await expect(recent).toHaveCount(0);
  await expect(page.getByText('Popular Search')).toBeVisible();
});

test('a suggestion leads to creators, and a creator to the profile', async ({ page, service }) => {
  await openSearch(page, service);
  await page.getByPlaceholder('Search').fill('moss');
  await page.getByRole('button', { name: 'moss', exact: true }).click();
  await page.getByRole('tab', { name: 'Creators' }).click();
  await page.getByRole('link', { name: 'mossandink' }).click();
  await expect(page).toHaveURL(/user-profile/);
});

test('what a lost connection held up can be asked for again', async ({ page, service }) => {
  await openSearch(page, service);
  await service.fault({ path: '/search/character_search', status: 500 });
  await search(page, 'the');
  await page.getByRole('button', { name: 'Retry' }).click();
  const cards = page.getByRole('link', { name: /^[^@]/ });
  await expect(cards.first()).toBeVisible();

  await service.fault({ path: '/search/character_search', status: 503 });
  await page.mouse.move(180, 400);
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(async () => {
    await page.mouse.wheel(0, 1500);
    await expect(retry).toBeInViewport({ timeout: 500 });
  }).toPass();
  await retry.click();
  await expect(retry).toHaveCount(0);
  const [name] = await service
    .call<{ hits: { nickname: string }[] }>('/search/character_search', {
      search_term: 'the',
      page: 2,
      size: 20,
    })
    .then(({ hits }) => hits.map((hit) => hit.nickname));
  await expect(page.getByRole('link', { name })).toBeAttached();
});

test('the filter of a search narrows it, and can be taken back when nobody is left', async ({
  page,
  service,
}) => {
  await openSearch(page, service);
  await search(page, 'dragon');
  await page.getByRole('button', { name: 'Filter' }).click();
  const drawer = page.getByRole('dialog');
  const nonBinary = drawer.getByRole('radio', { name: 'Non-binary' });
  await nonBinary.click();
  await drawer.getByRole('button', { name: 'Reset' }).click();
  await expect(nonBinary).not.toBeChecked();
  await nonBinary.click();
  await drawer.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByText('No results')).toBeVisible();
  await page.getByRole('button', { name: 'Filter' }).click();
  await drawer.getByRole('button', { name: 'Reset' }).click();
  await drawer.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByRole('link', { name: 'Cindra Vael' })).toBeVisible();
});

test('the feed shows only what its filter asks for', async ({ page, service }) => {
  await service.signInPage(page, `${crypto.randomUUID()}@wexly.test`);
  await page.goto('/');
  await page.getByRole('button', { name: 'Filter' }).click();
  const drawer = page.getByRole('dialog', { name: 'Filter' });
  await drawer.getByRole('checkbox', { name: 'Robots' }).click();
  await drawer.getByRole('checkbox', { name: 'Text' }).click();
  await drawer.getByRole('button', { name: 'Close' }).click();
  const { list } = await service.call<{
    list: { data: { title?: string; character?: { nickname: string } } }[];
  }>('/recommend/recommend_feed/list', { tag_ids: ['robots'], content_type: 1, size: 100 });
  const names = list.map(({ data }) => data.title ?? data.character?.nickname).sort();
  const cards = page.getByRole('link', { name: /^[^@]/ });
  await expect(async () => {
    const shown = await cards.evaluateAll((links) => links.map((link) => link.getAttribute('aria-label')));
    expect(shown.sort()).toEqual(names);
  }).toPass();
});
