// How smoothly a conversation moves when it is full of pictures and videos.
import { flick, openPhone, timeFrames } from './kit/phone.mjs';
import { reportCount, reportFrames } from './kit/report.mjs';
import { newUser, post } from './kit/service.mjs';

/**
 * 440 rounds are 20 times 22, and each 22 bring five pictures and one video: 100 and 20 beside the
 * 880 texts.
 */
const ROUNDS = 440;
const ODALYS = '1101';

/** 880 texts, 100 pictures and 20 videos; gives the session. */
async function talk(address) {
  const { email, token } = await newUser(address);
  const chat = { email, characterId: ODALYS };
  for (let round = 1; round <= ROUNDS; round += 1) {
    const messages = [
      { sender_type: 'user', receiver_type: 'character', content: `Message ${round}.` },
      { content: `*She looks up.* "${'The rain goes on. '.repeat((round % 7) + 1)}"` },
    ];
    // Posted one after another, each awaited, because the media must land between the texts of
    // their own rounds. Sent all at once, they could arrive in any order.
    await post(`${address}/control/messages`, { ...chat, messages });
    if ([2, 6, 10, 14, 18].includes(round % 22))
      await post(`${address}/control/media`, { ...chat, type: 'image' });
    if (round % 22 === 12) await post(`${address}/control/media`, { ...chat, type: 'video' });
  }
  return token;
}

export async function measure(browser, address) {
  const chat = await openPhone(browser, await talk(address));
  const { page } = chat;
  await page.goto(`${address}/chat/detail?characterId=${ODALYS}`);
  await page.getByText(`Message ${ROUNDS}.`).waitFor();

  // All of it is loaded first.
  let videos = 0;
  await page.mouse.move(300, 400);
  while ((await page.getByText('Message 1.', { exact: true }).count()) === 0) {
    for (let turn = 0; turn < 10; turn += 1) await page.mouse.wheel(0, -1000);
    await page.waitForTimeout(50);
    // The highest number seen while the whole conversation passes by. Videos are spread through
    // it, so a list that kept those it has passed would come near 20.
    videos = Math.max(videos, await page.locator('video').count());
  }
  // Pictures still on their way would otherwise be fetched during the measured part.
  await page.waitForLoadState('networkidle');
  await chat.slowDown();
  const scrolling = await timeFrames(chat, async () => {
    // Four flicks towards the newer messages, then one back, so that media just left behind come
    // into view again.
    for (let turn = 0; turn < 15; turn += 1) await flick(chat, turn % 5 === 4 ? 1 : -1);
  });
  await chat.close();
  reportFrames('Scrolling 1,000 messages with pictures and videos', scrolling);
  reportCount('Videos held at a time', videos, 4);
}
