// How smoothly the feed scrolls.
import { openPhone } from './kit/phone.mjs';
import { reportFrames } from './kit/report.mjs';
import { newUser } from './kit/service.mjs';

const FEED = '/api/v1/recommend/recommend_feed/list';
/** The pictures as the feed asks for them. */
const SMALL = '/cdn-cgi/image/width=400,quality=90,f=auto/media/';

/** So many entries of the feed. The service has fewer: the others are copies with ids and pictures of their own. */
async function manyEntries(address, count) {
  const pages = await Promise.all(
    [0, 1, 2].map(async (page) => {
      const body = JSON.stringify({ page, size: 21 });
      const headers = { 'Content-Type': 'application/json' };
      return (await fetch(address + FEED, { method: 'POST', headers, body })).json();
    }),
  );
  const entries = pages.flatMap(({ data }) => data.list);
  return Array.from({ length: count }, (_, i) => {
    const { type, data, ...entry } = structuredClone(entries[i % entries.length]);
    const copy = Math.floor(i / entries.length);
    const card = type === 'story' ? data : data.character;
    card[type === 'story' ? 'story_id' : 'character_id'] += `-${copy}`;
    card.image_url += `?copy=${copy}`;
    return { ...entry, type, data };
  });
}

/** Covers and texts with no script at all: how smooth a scrolling page can be on this machine. */
const plainPage = (entries) => `
  <style>
    body { margin: 0; display: grid; grid-template-columns: 1fr 1fr; grid-auto-rows: 310px; color: white }
    div { position: relative; overflow: hidden }
    img { width: 100%; height: 100%; object-fit: cover }
    p { position: absolute; bottom: 0 }
  </style>
  ${entries
    .map(({ data }) => ({ ...data, ...data.character }))
    .map(
      (card) =>
        `<div><img loading="lazy" src="${card.image_url.replace('/media/', SMALL)}"><p>${card.introduction ?? card.summary}</p></div>`,
    )
    .join('')}`;

/**
 * Pulls the feed, or the page that `content` gives, up with a thumb: about two screens a second. Gives the times
 * between its frames, in ms.
 */
async function scrollFeed(browser, address, { token, entries, content }) {
  const { page, session, slowDown, close } = await openPhone(browser, token, { deviceScaleFactor: 2 });
  await page.route(`**${FEED}`, (route) => {
    const { page: number, size } = route.request().postDataJSON();
    const list = entries.slice(number * size, (number + 1) * size);
    return route.fulfill({ json: { code: 0, msg: 'ok', data: { list } } });
  });
  // Not the app's own address: its scripts would run on behind the content.
  await page.goto(content ? `${address}/version/upgrade_msg.json` : address);
  if (content) await page.setContent(content);
  else await page.locator('[role=link][aria-label]').first().waitFor();
  await page.waitForTimeout(2000);

  await slowDown();
  await page.evaluate(() => {
    window.frameTimes = [];
    let last = performance.now();
    const tick = (now) => {
      window.frameTimes.push(now - last);
      last = now;
      requestAnimationFrame(tick);
    };
    requestAnimationFrame(tick);
  });
  const touch = (type, y) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 180, y }] : [] });
  for (let moved = 0; moved < (entries.length / 2) * 311; moved += 600) {
    await touch('touchStart', 720);
    for (let y = 700; y >= 120; y -= 25) {
      touch('touchMove', y);
      await new Promise((resolve) => setTimeout(resolve, 16));
    }
    await touch('touchEnd');
  }
  const times = await page.evaluate(() => window.frameTimes);
  await close();
  return times;
}

export async function measure(browser, address) {
  const { token } = await newUser(address);
  const entries = await manyEntries(address, 600);
  const feed = await scrollFeed(browser, address, { token, entries });
  const plain = await scrollFeed(browser, address, {
    token,
    entries: entries.slice(0, 100),
    content: plainPage(entries),
  });
  reportFrames('Scrolling 600 entries', feed, plain);
}
