// How smoothly the page of a character written in HTML moves under a thumb and follows a reply.
import { flick, openPhone, timeFrames } from './kit/phone.mjs';
import { reportFrames } from './kit/report.mjs';
import { newUser, post } from './kit/service.mjs';

const ASTER = '1205';

export async function measure(browser, address) {
  const { email, token } = await newUser(address);
  const messages = Array.from({ length: 100 }, (_, index) => [
    { sender_type: 'user', receiver_type: 'character', content: `Message ${index + 1}.` },
    {
      content: `<narration>The lamp turns.</narration><message>"So you say."</message>\n\n${'**Rain** goes on. '.repeat(index % 7)}`,
    },
  ]);
  await post(`${address}/control/messages`, { email, characterId: ASTER, messages: messages.flat() });

  const phone = await openPhone(browser, token);
  const { page } = phone;
  await page.goto(`${address}/chat/detail?characterId=${ASTER}`);
  const frame = await (await page.getByTitle('Aster').elementHandle()).contentFrame();
  await frame.getByText('Message 100.').waitFor();

  // All of it is loaded first.
  await page.mouse.move(180, 400);
  while ((await frame.locator('#wexly-tagline-content').count()) === 0) {
    // A list that stands at its top already would not move, and so ask for nothing.
    await page.mouse.wheel(0, 50);
    await page.mouse.wheel(0, -4000);
    await page.waitForTimeout(300);
  }
  await phone.slowDown();
  // The page may have a process of its own, which has a session of its own then.
  const ofFrame = await page
    .context()
    .newCDPSession(frame)
    .catch(() => undefined);
  await phone.slowDown(ofFrame);
  const scroll = async () => {
    for (let turn = 0; turn < 15; turn += 1) await flick(phone, turn % 5 === 4 ? 1 : -1);
  };
  const scrolling = await timeFrames(phone, scroll, frame);

  await frame.getByRole('textbox').fill('Tell me a story.');
  await frame.getByRole('button', { name: 'Send message' }).click();
  await frame.locator('.loading-dots').waitFor();
  const reply = await timeFrames(phone, () => frame.getByRole('button', { name: 'Retell' }).waitFor(), frame);
  await phone.close();
  reportFrames('Scrolling 200 messages in HTML', scrolling);
  reportFrames('Following a reply in HTML after them', reply);
}
