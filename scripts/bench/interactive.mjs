// How smoothly a scene plays a round, and a thousand messages of the mini phone move under a thumb.
import { flick, openPhone, timeFrames } from './kit/phone.mjs';
import { reportFrames } from './kit/report.mjs';
import { newUser, post } from './kit/service.mjs';

const ODALYS = '1101';
const MESSAGES = 1000;

export async function measure(browser, address) {
  reportFrames('A round of a scene playing', await inChat(browser, address, playRound));
  reportFrames('Scrolling 1,000 mini phone messages', await inChat(browser, address, scrollMessages));
}

/**
 * Gives each measure an account and a page of its own, so that neither finds what the other left
 * behind. `work` gets the phone and a finder for buttons by exact name, and must return frame
 * times; it calls `slowDown` itself, once its own preparations are done.
 */
async function inChat(browser, address, work) {
  const { email, token } = await newUser(address);
  await post(`${address}/control/mini_phone`, { email, characterId: ODALYS, count: MESSAGES });
  const phone = await openPhone(browser, token);
  await phone.page.goto(`${address}/chat/detail?characterId=${ODALYS}`);
  const times = await work(phone, (name) => phone.page.getByRole('button', { name, exact: true }));
  await phone.close();
  return times;
}

async function playRound(phone, button) {
  const { page } = phone;
  await button('Interactive Mode').click();
  await button('Continue').click();
  await page.getByRole('switch').click();
  // A button stands in for the text field until it is clicked; only then can the field be filled.
  await button('Enter a message...').click();
  await page.getByPlaceholder('Enter a message...').fill('Tell me a story.');
  await button('Send').click();
  // The user's line is on the stage before timing starts, so the frames cover the round that
  // follows, up to the offer to review it. The long timeout allows for the slowed processor.
  await page.getByTestId('user line').waitFor();
  await phone.slowDown();
  return timeFrames(phone, () => page.getByText('Review dialogue').waitFor({ timeout: 90_000 }));
}

async function scrollMessages(phone, button) {
  const { page } = phone;
  await button('More tools').click();
  await button('Inbox').click();
  await page.getByText(`Text ${MESSAGES}`).waitFor();
  await page.mouse.move(180, 400);
  // Exact, since "Text 1" is also a part of "Text 10" and "Text 1000", and the loop would end at
  // once.
  while ((await page.getByText('Text 1', { exact: true }).count()) === 0) {
    await page.mouse.wheel(0, -1500);
    await page.waitForTimeout(50);
  }
  await phone.slowDown();
  return timeFrames(phone, async () => {
    // From the oldest message, four flicks towards the newer ones, then one back, three times
    // over.
    for (let turn = 0; turn < 15; turn += 1) await flick(phone, turn % 5 === 4 ? 1 : -1);
  });
}
