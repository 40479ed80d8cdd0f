// How smoothly a grid of six hundred moments moves under a thumb.
import { flick, openPhone, timeFrames } from './kit/phone.mjs';
import { reportCount, reportFrames } from './kit/report.mjs';
import { newUser, post } from './kit/service.mjs';

const MOMENTS = 600;
const ODALYS = '1101';

export async function measure(browser, address) {
  const { email, token } = await newUser(address);
  await post(`${address}/control/relationship`, { email, characterId: ODALYS, moments: MOMENTS });
  const phone = await openPhone(browser, token);
  const { page } = phone;
  // The service would draw for minutes: each cell gets the same picture, under its own address.
  const picture = await (await fetch(`${address}/media/pictures/${ODALYS}.png`)).arrayBuffer();
  await page.route(/\/shots\//, (route) =>
    route.fulfill({ contentType: 'image/png', body: Buffer.from(picture) }),
  );
  await page.goto(`${address}/chat/detail?characterId=${ODALYS}`);
  await page.getByRole('button', { name: 'Live Studio' }).click();
  await page.getByRole('button', { name: 'My Moments' }).click();
  const cells = page.getByTestId('moment');
  await cells.first().waitFor();

  // All of it is loaded first.
  let isLoaded = false;
  let mounted = 0;
  page.on('response', (response) => {
    if (response.url().endsWith('/moment/list'))
      isLoaded ||= response.request().postDataJSON().page * 20 >= MOMENTS;
  });
  await page.mouse.move(180, 400);
  while (!isLoaded) {
    await page.mouse.wheel(0, 1000);
    await page.waitForTimeout(50);
    mounted = Math.max(mounted, await cells.count());
  }
  await phone.slowDown();
  const scrolling = await timeFrames(phone, async () => {
    for (let turn = 0; turn < 15; turn += 1) await flick(phone, turn % 5 === 4 ? -1 : 1);
  });
  mounted = Math.max(mounted, await cells.count());
  await phone.close();
  reportFrames('Scrolling 600 moments', scrolling);
  reportCount('Moments drawn at a time', mounted, 45);
}
