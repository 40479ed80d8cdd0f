import type { Locator, Page } from '@playwright/test';
import type { ForYouEntry } from '../src/net/types';
import { chatCards } from './steps/chatSteps';
import { failUntilRetry } from './support/failUntilRetry';
import { expect, type Service, test } from './support/fixtures';
import { untilStill, wheel } from './support/scrolling';

const FEED = '/recommend/recommend_feed/list';

/** The creators on the cards are links too. */
const cards = (page: Page): Locator => page.getByRole('link', { name: /^[^@]/ });

const firstNames = (page: Page): Promise<(string | null)[]> =>
  cards(page).evaluateAll((links) => links.slice(0, 4).map((link) => link.getAttribute('aria-label')));

async function openHome(page: Page, service: Service): Promise<void> {
  await service.signInPage(page, `${crypto.randomUUID()}@wexly.test`);
  await page.goto('/');
}

async function scroll(page: Page, distance: number): Promise<void> {
  await page.mouse.move(180, 500);
  await wheel(page, distance);
}

test('the feed goes on to its end, and stands where it was after a chat', async ({ page, service }) => {
  await openHome(page, service);
  await expect(cards(page).first()).toBeVisible();
  const all = new Set<string>();
  for (let number = 0; number < 4; number += 1) {
    const { list } = await service.call<{ list: ForYouEntry[] }>(FEED, {
      page: number,
      size: 21,
    });
    for (const { type, data } of list) all.add(type === 'story' ? data.title : data.character.nickname);
  }
  const seen = new Set<string | null>();
  await expect(async () => {
    for (const name of await cards(page).evaluateAll((links) => links.map((link) => link.ariaLabel)))
      seen.add(name);
    await scroll(page, 400);
    expect(seen.size).toBe(all.size);
  }).toPass({ intervals: [20] });

  await scroll(page, -2000);
  // One that is in view: a click on any other would scroll to it.
  let name = '';
  await expect(async () => {
    await untilStill(page);
    name = await chatCards(page).evaluateAll(
      (links) => links.find((link) => Math.abs(link.getBoundingClientRect().top - 330) < 320)!.ariaLabel!,
    );
  }).toPass();
  const card = page.getByRole('link', { name, exact: true });
  const place = await card.boundingBox();
  await card.click({ position: { x: 90, y: 60 } });
  await expect(card).toBeHidden();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(card).toBeVisible();
  expect(await card.boundingBox()).toEqual(place);
});

test('the feed follows a gender, which stays chosen, and a series', async ({ page, service }) => {
  await openHome(page, service);
  await expect(cards(page).first()).toBeVisible();
  const trending = page.getByRole('tab', { name: 'Trending' });
  await scroll(page, 1000);
  await expect(trending).not.toBeInViewport();
  await page.getByRole('button', { name: 'All', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Female', exact: true }).click();
  await expect(trending).toBeInViewport();
  await trending.click();
  const { list } = await service.call<{ list: { character: { nickname: string } }[] }>(
    '/character/get/public_list',
    { sorting: 'WeeklyPicks', gender: 'female', size: 4 },
  );
  const wanted = list.map(({ character }) => character.nickname);
  await expect.poll(() => firstNames(page)).toEqual(wanted);
  await page.reload();
  await expect(page.getByRole('button', { name: 'Female', exact: true })).toBeVisible();
});

test('the old cards stay until those of another choice come, and something in sight says why', async ({
  page,
  service,
}) => {
  await openHome(page, service);
  await expect(cards(page).first()).toBeVisible();
  const before = await firstNames(page);
  const gate = await service.hold(FEED);
  await page.getByRole('button', { name: 'All', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Female', exact: true }).click();
  // The other one turns below the last card.
  await expect(page.getByRole('progressbar').last()).toBeInViewport();
  expect(await firstNames(page)).toEqual(before);
  await gate.release();
  await expect.poll(() => firstNames(page)).not.toEqual(before);
  await expect(page.getByRole('progressbar')).toHaveCount(0);

  const women = await firstNames(page);
  const place = await cards(page).first().boundingBox();
  await service.fault({ path: FEED, status: 500, times: 1000 });
  await page.getByRole('button', { name: 'Female', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Male', exact: true }).click();
  await expect(page.getByRole('alert')).toBeInViewport();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  expect(await firstNames(page)).toEqual(women);
  expect(await cards(page).first().boundingBox()).toEqual(place);
  await scroll(page, 1000);
  await service.clearFaults();
  await expect(page.getByRole('alert')).toBeHidden();
  await expect(page.getByRole('tab', { name: 'Trending' })).toBeInViewport();
  expect(await firstNames(page)).not.toEqual(women);
});

test('the next start begins with the gender that was chosen last', async ({ page, service }) => {
  await openHome(page, service);
  await expect(cards(page).first()).toBeVisible();
  await page.getByRole('button', { name: 'All', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Male', exact: true }).click();
  const { list } = await service.call<{ list: ForYouEntry[] }>(FEED, { gender: 'male', size: 100 });
  const men = list.map(({ type, data }) => (type === 'story' ? data.title : data.character.nickname));
  const expectMen = () =>
    expect.poll(async () => (await firstNames(page)).filter((name) => men.includes(name!))).toHaveLength(4);
  await expectMen();
  await service.hold(FEED);
  await page.reload();
  await expectMen();
});

test('pulling the feed down brings others', async ({ page, service }) => {
  await openHome(page, service);
  await expect(cards(page).nth(3)).toBeVisible();
  const before = await firstNames(page);
  await page.mouse.move(100, 300);
  await page.mouse.down();
  await page.mouse.move(100, 420, { steps: 8 });
  await page.mouse.up();
  await expect.poll(() => firstNames(page)).not.toEqual(before);
  // Letting go was no tap on the card below.
  await expect(page.getByRole('tab', { name: 'Trending' })).toBeVisible();
});

test('without the service the last entries are there, and the rest comes when it is back', async ({
  page,
  service,
}) => {
  const retry = await failUntilRetry(page, FEED, { status: 500 });
  await openHome(page, service);
  await expect(page.getByRole('alert')).toBeVisible();
  await retry();
  await expect(cards(page).first()).toBeVisible();

  await service.fault({ path: FEED, status: 500, times: 1000 });
  await page.reload();
  await expect(cards(page)).toHaveCount(5);
  await scroll(page, 1000);
  await expect(page.getByRole('alert')).toBeInViewport();
  await service.clearFaults();
  await expect(page.getByRole('alert')).toBeHidden();
  await scroll(page, 1000);
  await expect(cards(page).nth(6)).toBeVisible();
});
