// How smoothly a creator's 200 tiles scroll, beside Home's feed.
import { flick, openPhone, timeFrames } from './kit/phone.mjs';
import { reportCount, reportFrames } from './kit/report.mjs';
import { newUser } from './kit/service.mjs';

const TILES = 200;
const FLICKS = 10;

/** The creator has fewer: the others are copies with ids and pictures of their own. */
async function manyTiles(route) {
  const json = await (await route.fetch()).json();
  const made = json.data.list.filter(({ character }) => character);
  json.data.list = Array.from({ length: TILES }, (_, i) => {
    const { character, ...item } = made[i % made.length];
    const id = `${item.item_id}-${i}`;
    return {
      ...item,
      item_id: id,
      character: { ...character, character_id: id, image_url: `${character.image_url}?copy=${i}` },
    };
  });
  return route.fulfill({ json });
}

export async function measure(browser, address) {
  const phone = await openPhone(browser, (await newUser(address)).token);
  const { page } = phone;
  await page.route('**/character/list/creator/v2', manyTiles);
  await page.goto(address);
  const creator = page.getByText(/^@/).filter({ visible: true });
  await creator.first().waitFor();
  await phone.slowDown();

  const scroll = () =>
    timeFrames(phone, async () => {
      for (let done = 0; done < FLICKS; done += 1) await flick(phone, -1);
    });
  const feed = await scroll();
  await page.reload();
  await creator.first().click();
  await page.getByTestId('tile').nth(8).waitFor();
  const tiles = await scroll();
  reportFrames(`Scrolling a profile of ${TILES} tiles`, tiles, feed, "Home's feed");
  reportCount('Tiles that exist after it', await page.getByTestId('tile').count(), 45);
  await phone.close();
}
