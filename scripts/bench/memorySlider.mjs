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
  const hint = page.getByText('Estimated gem cost changes');
  await hint.click();
  await hint.waitFor({ state: 'detached' });
  const slider = page.getByRole('slider');
  await slider.press('Home');
  await page.getByText('4K', { exact: true }).nth(1).waitFor();
  const { x, y, width, height } = await slider.boundingBox();
  const touch = (type, ...touchPoints) => session.send('Input.dispatchTouchEvent', { type, touchPoints });
  const at = (share) => ({ x: x + 6 + (width - 12) * share, y: y + height / 2 });

  await phone.slowDown();
  const frames = await timeFrames(phone, async () => {
    for (const isBack of [false, true, false]) {
      await touch('touchStart', at(isBack ? 1 : 0));
      // A thumb goes a little past the end.
      for (let move = 1; move <= MOVES + 2; move += 1) {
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
