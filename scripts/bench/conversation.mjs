// How smoothly a conversation of a thousand messages moves under a thumb and follows a reply.
import { flick, openPhone, timeFrames } from './kit/phone.mjs';
import { reportCount, reportFrames } from './kit/report.mjs';
import { newUser, post } from './kit/service.mjs';

const ROUNDS = 500;
/**
 * Spread evenly: one round in 500 / 50 = 10 ends with a card, at index 5, 15, 25 and so on. They
 * come on top of the 1,000 texts.
 */
const CARDS = 50;
const ODALYS = '1101';

const letterCard = {
  content_type: 'relationship_reward',
  content: JSON.stringify({ type: 'relationship_letter_with_image', reward_code: 'letter_with_image_1' }),
};

/** Somebody has said "Message 1." and so on; gives their session. */
async function talk(address) {
  const { email, token } = await newUser(address);
  // Replies repeat a sentence 0 to 6 times, so the rows differ in height.
  const messages = Array.from({ length: ROUNDS }, (_, index) => [
    { sender_type: 'user', receiver_type: 'character', content: `Message ${index + 1}.` },
    {
      content: `*She looks up.* "You said that before," she says. ${'The rain goes on. '.repeat(index % 7)}\n\n"Not that I mind."`,
    },
    ...(index % (ROUNDS / CARDS) === 5 ? [letterCard] : []),
  ]);
  await post(`${address}/control/messages`, { email, characterId: ODALYS, messages: messages.flat() });
  // All of it is in view in the end: then it is finished.
  await post(`${address}/control/next_reply`, { email, lines: 12 });
  return token;
}

export async function measure(browser, address) {
  const chat = await openPhone(browser, await talk(address));
  const { page } = chat;
  await page.goto(`${address}/chat/detail?characterId=${ODALYS}`);
  await page.getByText(`Message ${ROUNDS}.`).waitFor();
  let mounted = 0;
  // Keeps the highest count seen. Only the user's lines match the pattern, and each has one reply,
  // so 15 matches stand for 30 messages; cards are left out.
  const countRows = async () => {
    mounted = Math.max(mounted, 2 * (await page.getByText(/^Message \d+\.$/).count()));
  };

  // All of it is loaded first.
  await page.mouse.move(180, 400);
  // Older messages load as the list nears its top, so it is wheeled up until the very first one is
  // there.
  while ((await page.getByText('Message 1.', { exact: true }).count()) === 0) {
    for (let turn = 0; turn < 10; turn += 1) await page.mouse.wheel(0, -1000);
    await page.waitForTimeout(50);
    await countRows();
  }
  // Only now, so that loading runs at full speed and just the measured part is slowed.
  await chat.slowDown();
  // Starts at the oldest message: 12 flicks go towards the newer ones and every fifth goes back, 3
  // in all. Rows are counted before and after, never during, as a query would add work to the
  // frames.
  const scrolling = await timeFrames(chat, async () => {
    for (let turn = 0; turn < 15; turn += 1) await flick(chat, turn % 5 === 4 ? 1 : -1);
  });
  await countRows();

  await page.locator('textarea:not([readonly])').fill('Tell me a story.');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  // The reply has begun once this shows, so typing and sending stay out of the frames below.
  await page.getByRole('progressbar').waitFor();
  const reply = await timeFrames(chat, () =>
    page.getByRole('button', { name: 'Retell' }).waitFor({ timeout: 60_000 }),
  );
  await chat.close();
  reportFrames('Scrolling 1,000 messages', scrolling);
  reportFrames('Following a reply after them', reply);
  reportCount('Messages drawn at a time', mounted, 40);
}
