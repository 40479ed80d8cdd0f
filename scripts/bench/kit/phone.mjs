/** A phone is about so many times slower than the machine that measures. */
const SLOWDOWN = 4;
const THUMB = 180;

/** A page of a phone's size with empty caches, on which the token's user is signed in. */
export async function openPhone(browser, token, options) {
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    ...options,
  });
  const page = await context.newPage();
  if (token) {
    await page.addInitScript((text) => {
      localStorage.setItem('mmkv.default\\token-storage', text);
      // No dialog comes up in the middle.
      localStorage.setItem('mmkv.default\\isAskedWidget', 'true');
    }, token);
  }
  const session = await context.newCDPSession(page);
  return {
    browser,
    page,
    session,
    slowDown: (target = session) => target.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN }),
    close: () => context.close(),
  };
}

/**
 * What each frame needs while something happens, in ms. The time of the page's own thread counts, not the clock's:
 * the machine may be busy with other things.
 */
export async function timeFrames({ browser, page }, work, frameOfPage = page) {
  await frameOfPage.evaluate(() => {
    const mark = () => {
      performance.mark('frame');
      requestAnimationFrame(mark);
    };
    if (!window.marksFrames) mark();
    window.marksFrames = true;
  });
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

/** Drags a list down (1) or up (-1) as a thumb does: each drag ends in a fling. */
export async function flick({ page, session }, direction) {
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
