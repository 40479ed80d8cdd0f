/*
 * Checks where a chat of many messages stands while things are added above and below the reader.
 * The messages are made through the service before the page opens, and carry numbers so that a
 * test can name one and measure its place. Most checks note a position, let history or a reply
 * arrive, wait until nothing moves, and measure again. Holding, failing or rewriting an answer
 * decides when it arrives and what it brings.
 */
import type { Page, Request } from '@playwright/test';
import { messageField, ODALYS, pressSend, retell, say, scrollTo, talk } from './steps/chatSteps';
import { expect, type Service, test } from './support/fixtures';
import { untilStill } from './support/scrolling';

const STREAM = '/chat/send_msg_stream';

/** Opens a chat in which the user has said "Message 1." and so on, each with its answer. */
async function openLongChat(page: Page, service: Service, count: number, query = ''): Promise<void> {
  const email = `${crypto.randomUUID()}@wexly.test`;
  await talk(service, email, count);
  await service.signInPage(page, email);
  // Returning at "commit" hands over the page while it is still loading, so a test can catch what
  // shows for just a moment, such as the mark on a searched word.
  await page.goto(`/chat/detail?characterId=${ODALYS}${query}`, { waitUntil: 'commit' });
}

const message = (page: Page, number: number) => page.getByText(`Message ${number}.`, { exact: true });

const placeOf = (page: Page, number: number): Promise<number> =>
  message(page, number).evaluate((element) => element.getBoundingClientRect().y);

/** The next reply has come, and has stopped growing. */
async function untilReplied(page: Page): Promise<void> {
  // This sees requests that end after it was called, so callers start it together with, and ahead
  // of, whatever lets the reply come.
  const isReply = (request: Request) => request.url().endsWith(STREAM);
  // The app hangs up as soon as it has read the end.
  await Promise.any([
    page.waitForEvent('requestfinished', isReply),
    page.waitForEvent('requestfailed', isReply),
  ]);
  await untilStill(page, 45);
}

test('a long chat begins at its end, and older messages come without moving the others', async ({
  page,
  service,
}) => {
  await openLongChat(page, service, 150);
  await expect(message(page, 150)).toBeInViewport();
  await expect(retell(page)).toBeInViewport();
  // Goes up by tens, from 145 to 15. At each stop the message is measured, given time for older
  // ones to load above it, and measured again; less than two pixels of drift is let pass.
  for (let number = 145; number > 5; number -= 10) {
    await scrollTo(page, `Message ${number}.`, -250);
    const place = await placeOf(page, number);
    await untilStill(page, 10);
    expect(Math.abs((await placeOf(page, number)) - place)).toBeLessThan(2);
    // However much has been read, only what is near is there.
    expect(await page.getByText(/^Message \d+\.$/).count()).toBeLessThan(20);
  }
  await scrollTo(page, 'Message 1.', -250);
  await scrollTo(page, 'Message 20.', 250);
});

test('older messages that were lost on their way come by themselves', async ({ page, service }) => {
  await openLongChat(page, service, 40);
  await expect(retell(page)).toBeInViewport();
  // Two requests fail, and the test presses nothing to ask again, so message 20 can appear only if
  // the app repeats the request on its own.
  await service.fault({ path: '/chat/history', status: 502, times: 2 });
  await scrollTo(page, 'Message 21.', -250);
  await expect(message(page, 20)).toBeAttached();
});

test('a search leads to its message, and on from there without a gap', async ({ page, service }) => {
  // With an answer to each message, message 101 has the sequence 202, twice its number. The query
  // is in capitals although the message is not, so the search must ignore case.
  const query = '&jumpFromSearch=true&searchFocusSequence=202&searchFocusQuery=MESSAGE';
  const isAround = (request: Request) => Number(request.postDataJSON().sequence) > 202;
  let lost = 0;
  // The counter goes up just for requests beyond the hit, since the first condition is tested
  // before it. The first of them finds 0 and is aborted; later ones go through and are still
  // counted.
  await page.route('**/chat/history', (route) =>
    isAround(route.request()) && lost++ === 0 ? route.abort() : route.fallback(),
  );
  await openLongChat(page, service, 150, query);
  // The word that was searched for is marked for a moment.
  await expect(page.getByText('Message', { exact: true })).toHaveCSS('background-color', 'rgb(242, 165, 49)');
  await expect(message(page, 101)).toBeInViewport();
  // More than one means that the aborted request was followed by another.
  expect(lost).toBeGreaterThan(1);
  // The rows around it are measured by then.
  await untilStill(page, 30);
  // Down from 102 to 150, then up from 144 to 90, past the message where the chat was opened, so a
  // gap on either side of it would stop the scrolling.
  for (let number = 102; number <= 150; number += 6) await scrollTo(page, `Message ${number}.`, 200);
  for (let number = 144; number >= 90; number -= 6) await scrollTo(page, `Message ${number}.`, -200);
});

test('a reader who scrolls up is left in peace, and finds the reply at the end', async ({
  page,
  service,
}) => {
  await openLongChat(page, service, 100);
  await expect(message(page, 100)).toBeInViewport();
  // The reply is held so that the reader has surely scrolled away before it begins.
  const reply = await service.hold(STREAM);
  await say(page, 'And now?');
  await expect(page.getByText('And now?')).toBeInViewport();
  await scrollTo(page, 'Message 90.', -100);
  await untilStill(page);
  const place = await placeOf(page, 90);
  // The listener stands first in the list, so it is in place before the reply is let go.
  await Promise.all([untilReplied(page), reply.release()]);
  expect(Math.abs((await placeOf(page, 90)) - place)).toBeLessThan(2);
  await scrollTo(page, 'And now?', 300);
  for (let i = 0; i < 5; i += 1) await page.mouse.wheel(0, 300);
  await expect(retell(page)).toBeInViewport();
});

test('a reply is followed as it grows; one that fills the screen stays where it begins', async ({
  page,
  service,
}) => {
  await openLongChat(page, service, 100);
  await say(page, 'Good morning!');
  await expect(retell(page)).toBeInViewport();

  await page.setViewportSize({ width: 320, height: 568 });
  for (const wish of ['Tell me a story.', 'Tell me more.']) {
    await messageField(page).fill(wish);
    await Promise.all([untilReplied(page), pressSend(page)]);
    await expect(page.getByText(wish)).toBeInViewport();
    // The button under the last reply is not there while the reply's beginning is being shown;
    // scrolling to the end must bring it back.
    await expect(retell(page)).toHaveCount(0);
  }
  const scrollToEnd = async () => {
    // The wheel acts on what is under the pointer, so it is first moved to the middle of the 320
    // pixel wide window.
    await page.mouse.move(160, 300);
    await page.mouse.wheel(0, 2000);
    await expect(retell(page)).toBeInViewport();
  };
  await scrollToEnd();

  // It comes in one piece.
  await page.route('**/chat/retell', async (route) => {
    // The real answer is fetched and just its text replaced, which keeps the rest as the app
    // expects it. The repeated part alone is 1,100 characters, more than the small window can
    // hold.
    const answer = await (await route.fetch()).json();
    answer.data.reply.content = `*Once upon a time* ${'it rained. '.repeat(100)}`;
    await route.fulfill({ json: answer });
  });
  await retell(page).click();
  const beginning = page.getByText('Once upon a time', { exact: true });
  await expect(beginning).toBeInViewport();
  // The beginning is checked again once all is still, as a late scroll to the end could carry it
  // away.
  await untilStill(page, 30);
  await expect(beginning).toBeInViewport();
  await scrollToEnd();
});
