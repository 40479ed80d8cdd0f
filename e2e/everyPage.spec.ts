import { VISITOR } from '../phone-tests/routes';
import { expectAccessible } from './support/accessibility';
import { everyPage, findOverhangs, openPage, shownBy, startVisits } from './support/everyPage';
import { failUntilRetry } from './support/failUntilRetry';
import { expect, test } from './support/fixtures';
import { wheel } from './support/scrolling';

test.use({ viewport: { width: 320, height: 568 } });

const isOfChat = ({ path }: (typeof everyPage)[number]) => path[0] === 'ChatDetail';

for (const [which, visits] of [
  ['of a chat', everyPage.filter(isOfChat)],
  ['elsewhere', everyPage.filter((visit) => !isOfChat(visit))],
] as const) {
  test(`every page ${which} fits a small window and can be used with a screen reader`, async ({
    page,
    service,
  }) => {
    test.slow();
    await startVisits(page, service);
    for (const visit of visits) {
      await test.step(visit.title, async () => {
        await openPage(page, visit);
        await expect(shownBy(page, visit)).toBeVisible();
        await expect.poll(() => findOverhangs(page), visit.title).toEqual([]);
        await expectAccessible(page);
      });
    }
  });
}

test('a name of 50 letters fits its page', async ({ page, service }) => {
  await startVisits(page, service);
  const nickname = 'Rindfleischetikettierungsüberwachungsaufgabenübert';
  const characterId = await service.control('made_character', { email: VISITOR, nickname, is_public: true });
  await openPage(page, { path: ['ChatDetail', 'CharacterDetail'], params: { characterId } });
  await expect(page.getByRole('heading', { name: nickname })).toBeVisible();
  expect(await findOverhangs(page)).toEqual([]);
});

test('voices of another gender are shown from the first one on', async ({ page, service }) => {
  await startVisits(page, service);
  await openPage(page, everyPage.find(({ path }) => path.at(-1) === 'EditVoice')!);
  await page.getByRole('radio', { name: 'Male', exact: true }).click();
  const [man, woman] = [page.getByText('Adrian', { exact: true }), page.getByText('Amara', { exact: true })];
  await expect(man).toBeInViewport();
  await man.hover();
  await wheel(page, 1000);
  await expect(man).not.toBeInViewport();
  await page.getByRole('radio', { name: 'Female', exact: true }).click();
  await expect(woman).toBeInViewport();
});

test('a page that could not be loaded says so, and comes with Retry', async ({ page, service }) => {
  // Home asks for the languages too, and says nothing of a failure.
  await service.fault({ path: '/supported_languages', status: 500 });
  const isAsked = page.waitForResponse('**/supported_languages');
  await startVisits(page, service);
  await isAsked;
  for (const [name, path] of [
    ['CharacterDetail', '/character/get/public'],
    ['ChatMemory', '/plot/get'],
    ['Moments', '/user/moment/list'],
    ['DraftBox', '/draft/list'],
    ['RelationshipRewards', '/relationship/reward/letter_and_memory/list'],
    ['Language', '/supported_languages'],
  ] as const) {
    const visit = everyPage.find((visit) => visit.path.at(-1) === name)!;
    const retry = await failUntilRetry(page, path, { status: 500 });
    await openPage(page, visit);
    await expect(page.getByText("We can't reach Wexly right now.")).toBeVisible();
    await retry();
    await expect(shownBy(page, visit)).toBeVisible();
  }
});

test('what a page has missed without a network comes with it', async ({ page, context, service }) => {
  await startVisits(page, service);
  const retry = page.getByRole('button', { name: 'Retry', exact: true });
  for (const name of ['ChatMemory', 'Moments', 'Comments', 'MiniPhoneChat']) {
    const visit = everyPage.find(({ path }) => path.at(-1) === name)!;
    // The first visit brings the page's code.
    await openPage(page, visit);
    await expect(shownBy(page, visit)).toBeVisible();
    await context.setOffline(true);
    await openPage(page, visit);
    await expect(retry).toBeVisible();
    await context.setOffline(false);
    await expect(retry).toBeHidden();
    await expect(shownBy(page, visit)).toBeVisible();
  }
});

test('a picture that is missing leaves its place empty, and comes with the network', async ({
  page,
  context,
  service,
}) => {
  let isLost = true;
  await page.route('**/media/**', (route) => (isLost ? route.abort() : route.fallback()));
  await startVisits(page, service);
  await openPage(page, everyPage.find(({ path }) => path.at(-1) === 'ChatDetailPage')!);
  const picture = page.getByRole('button', { name: 'Cindra Vael' }).locator('img').last();
  const width = () => picture.evaluate((image: HTMLImageElement) => image.complete && image.naturalWidth);
  await expect.poll(width).toBe(0);
  await expect(picture).toBeHidden();

  isLost = false;
  await context.setOffline(true);
  await context.setOffline(false);
  await expect.poll(width).toBeGreaterThan(0);
  await expect(picture).toBeVisible();
});
