// How smoothly the memory slider follows a thumb from end to end.
import { openPhone, timeFrames } from './kit/phone.mjs';
import { reportFrames } from './kit/report.mjs';
import { newUser } from './kit/service.mjs';

const MOVES = 60;

export async function measure(browser, address) {
  const phone = await openPhone(browser, (await newUser(address)).token);
  const { page, session } = phone;
  await page.goto(`${address}/chat/detail?characterId=1101`);
  await page.getByRole('button', { name: /^Choose a Model/ }).click();
  // A newcomer's hint lies over the page.
  await page.getByText('Estimated gem cost changes').click();
  const slider = page.getByRole('slider');
  await slider.press('Home');
  const { x, y, width, height } = await slider.boundingBox();
  const touch = (type, ...touchPoints) => session.send('Input.dispatchTouchEvent', { type, touchPoints });
  const at = (share) => ({ x: x + 6 + (width - 12) * share, y: y + height / 2 });

  await phone.slowDown();
  const frames = await timeFrames(phone, async () => {
    for (const isBack of [false, true, false]) {
      await touch('touchStart', at(isBack ? 1 : 0));
      for (let move = 1; move <= MOVES; move += 1) {
        await touch('touchMove', at(isBack ? 1 - move / MOVES : move / MOVES));
        await page.waitForTimeout(14);
      }
      await touch('touchEnd');
      await page.locator(`[role=slider][aria-valuenow="${isBack ? 4 : 1000}"]`).waitFor();
    }
  });
  await phone.close();
  reportFrames('Dragging the memory slider', frames);
}
