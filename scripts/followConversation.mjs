// How smoothly a conversation of a thousand messages moves under a thumb and follows a reply, for `npm run bench`.

const ROUNDS = 500;
const ODALYS = '1101';
const THUMB = 180;

/** Somebody has said "Message 1." and so on; gives their session. */
async function talk(address) {
  const post = async (path, body) =>
    (await fetch(`${address}/control/${path}`, { method: 'POST', body: JSON.stringify(body) })).json();
  const email = `${crypto.randomUUID()}@wexly.test`;
  const token = await post('sign_in', { email });
  const messages = Array.from({ length: ROUNDS }, (_, index) => [
    { sender_type: 'user', receiver_type: 'character', content: `Message ${index + 1}.` },
    {
      content: `*She looks up.* "You said that before," she says. ${'The rain goes on. '.repeat(index % 7)}\n\n"Not that I mind."`,
    },
  ]);
  await post('messages', { email, characterId: ODALYS, messages: messages.flat() });
  return token;
}

async function openChat(browser, address) {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, hasTouch: true });
  const page = await context.newPage();
  await page.addInitScript(
    (token) => {
      localStorage.setItem('mmkv.default\\token-storage', token);
      // No dialog comes up in the middle.
      localStorage.setItem('mmkv.default\\isAskedWidget', 'true');
      const mark = () => {
        performance.mark('frame');
        requestAnimationFrame(mark);
      };
      mark();
    },
    await talk(address),
  );
  await page.goto(`${address}/chat/detail?characterId=${ODALYS}`);
  await page.getByText(`Message ${ROUNDS}.`).waitFor();
  const session = await context.newCDPSession(page);
  return { page, session };
}

/**
 * What each frame needs while something happens, in ms. The time of the page's own thread counts, not the clock's:
 * the machine may be busy with other things.
 */
async function timeFrames(browser, page, work) {
  await browser.startTracing(page, { categories: ['toplevel', 'blink.user_timing'] });
  await work();
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString());
  const marks = traceEvents.filter(({ name }) => name === 'frame').sort((one, other) => one.ts - other.ts);
  const tasks = traceEvents
    .filter(
      ({ name, tid, pid }) => name.endsWith('::RunTask') && tid === marks[0].tid && pid === marks[0].pid,
    )
    .sort((one, other) => one.ts - other.ts);
  const frames = marks.map(() => 0);
  let frame = 0;
  for (const { ts, dur = 0, tdur = 0 } of tasks) {
    while (frame + 1 < marks.length && marks[frame + 1].ts <= ts + dur) frame += 1;
    frames[frame] += tdur / 1000;
  }
  return frames;
}

/** Drags the messages down, or up, as a thumb does: each drag ends in a fling. */
async function flick({ page, session }, direction) {
  const touch = (type, ...touchPoints) => session.send('Input.dispatchTouchEvent', { type, touchPoints });
  let y = direction > 0 ? 200 : 650;
  await touch('touchStart', { x: THUMB, y });
  for (let move = 0; move < 12; move += 1) {
    y += direction * 35;
    await touch('touchMove', { x: THUMB, y });
    await page.waitForTimeout(14);
  }
  await touch('touchEnd');
  await page.waitForTimeout(400);
}

/** The times of frames while the messages are scrolled and while a reply comes, and how many rows there were. */
export async function followConversation(browser, address, slowdown) {
  const chat = await openChat(browser, address);
  const { page, session } = chat;
  let mounted = 0;
  const countRows = async () => {
    mounted = Math.max(mounted, 2 * (await page.getByText(/^Message \d+\.$/).count()));
  };

  // All of it is loaded first.
  await page.mouse.move(THUMB, 400);
  while ((await page.getByText('Message 1.', { exact: true }).count()) === 0) {
    for (let turn = 0; turn < 10; turn += 1) await page.mouse.wheel(0, -1000);
    await page.waitForTimeout(50);
    await countRows();
  }
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  const scrolling = await timeFrames(browser, page, async () => {
    for (let turn = 0; turn < 15; turn += 1) await flick(chat, turn % 5 === 4 ? 1 : -1);
  });
  await countRows();

  await page.locator('textarea:not([readonly])').fill('Tell me a story.');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await page.getByRole('progressbar').waitFor();
  const reply = await timeFrames(browser, page, () =>
    page.getByRole('button', { name: 'Retell' }).waitFor({ timeout: 60_000 }),
  );
  await page.context().close();
  return { scrolling, reply, rows: mounted };
}
