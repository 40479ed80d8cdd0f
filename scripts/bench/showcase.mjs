// How smoothly fifty cards of the showcase are paged through, and five hundred comments scrolled.
import { flick, openPhone, timeFrames } from './kit/phone.mjs';
import { reportCount, reportFrames } from './kit/report.mjs';
import { newUser } from './kit/service.mjs';

const CARDS = 50;
const COMMENT_PAGES = 25;

/** Flicks upwards so many times; gives the frames' times and the most of `parts` that were drawn at a time. */
async function flickThrough(phone, parts, times) {
  await parts.first().waitFor();
  await phone.slowDown();
  let mounted = 0;
  const frames = await timeFrames(phone, async () => {
    for (let turn = 0; turn < times; turn += 1) {
      await flick(phone, -1);
      if (turn % 5 === 4) mounted = Math.max(mounted, await parts.count());
    }
  });
  await phone.close();
  return { frames, mounted };
}

async function pageCards(browser, address, token) {
  const phone = await openPhone(browser, token);
  await phone.page.goto(address);
  await phone.page.getByLabel('Screen', { exact: true }).tap();
  return flickThrough(phone, phone.page.getByTestId(/^(current )?card$/), CARDS);
}

async function scrollComments(browser, address, token) {
  const phone = await openPhone(browser, token);
  const { page } = phone;
  // The service's first page again and again, under other ids.
  await page.route('**/comment/list', async (route) => {
    const body = route.request().postDataJSON();
    if (body.root_id !== '0' || body.page === 1) return route.continue();
    const json = await (await route.fetch({ postData: { ...body, page: 1 } })).json();
    const again = (comment) => ({
      ...comment,
      comment_id: `${comment.comment_id}-${body.page}`,
      reply_count: 0,
    });
    json.data.list = body.page > COMMENT_PAGES ? [] : json.data.list.map(again);
    await route.fulfill({ json });
  });
  await page.goto(`${address}/chat/detail?characterId=1104`);
  await page
    .getByRole('button', { name: /^Cindra/ })
    .first()
    .tap();
  await page.getByText('View All (60)').tap();
  return flickThrough(phone, page.getByTestId('comment'), 2 * COMMENT_PAGES);
}

export async function measure(browser, address) {
  const { token } = await newUser(address);
  const cards = await pageCards(browser, address, token);
  reportFrames('Paging through 50 cards', cards.frames);
  reportCount('Cards drawn at a time', cards.mounted, 3);
  const comments = await scrollComments(browser, address, token);
  reportFrames('Scrolling a list of 500 comments', comments.frames);
  reportCount('Comments drawn at a time', comments.mounted, 30);
}
