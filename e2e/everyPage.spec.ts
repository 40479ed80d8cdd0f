import { expectAccessible } from './support/accessibility';
import { everyPage, findOverhangs, openPage, shownBy, startVisits } from './support/everyPage';
import { failUntilRetry } from './support/failUntilRetry';
import { expect, test } from './support/fixtures';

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
