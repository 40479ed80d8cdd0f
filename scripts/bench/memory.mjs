// Whether a closed chat gives its memory back.
import { openPhone } from './kit/phone.mjs';
import { report } from './kit/report.mjs';
import { newUser, post } from './kit/service.mjs';

/** The memory that the app uses after so many chats were opened and closed, in bytes. */
async function visitChats(browser, address, { email, token }, counts, inHtml) {
  const { data } = await post(`${address}/api/v1/character/get/public_list`, { page: 0, size: 100 });
  // Content type 2 marks the characters whose chat is a page in HTML; a run visits only one of the
  // two kinds.
  const characters = data.list
    .map(({ character }) => character)
    .filter(({ content_type }) => (content_type === 2) === inHtml);
  const { page, session, close } = await openPhone(browser, token);
  await page.goto(address);
  await page.getByRole('tab').first().waitFor();

  const used = [];
  // `counts` must ascend, as its last entry sets the number of visits. One page serves them all,
  // so whatever a closed chat leaves behind adds up.
  for (let visits = 1; visits <= counts.at(-1); visits += 1) {
    // Starts again from the front when the characters run out: with 12 of them, visit 12 takes
    // index 0 and visit 13 index 1.
    const { character_id, nickname } = characters[visits % characters.length];
    if (!inHtml) await post(`${address}/control/media`, { email, characterId: character_id, type: 'video' });
    // As a link does it that is followed while the app is open.
    await page.evaluate((id) => {
      // Changing the address this way loads no page; the event tells the app to follow. A real
      // load would empty the memory that is to be measured.
      history.pushState({}, '', `/chat/detail?characterId=${id}`);
      dispatchEvent(new PopStateEvent('popstate'));
    }, character_id);
    if (inHtml) {
      const chat = page.getByTitle(nickname).contentFrame();
      await chat.getByRole('button', { name: 'Copy' }).waitFor();
      await chat.getByRole('button', { name: 'Go back' }).click();
    } else {
      await page.locator('textarea:not([readonly])').waitFor();
      await page.locator('video').first().waitFor();
      await page.getByRole('button', { name: 'Back', exact: true }).click();
    }
    await page.getByRole('tab').first().waitFor();
    if (counts.includes(visits)) {
      // Leaves time for the closing to finish, then collects garbage, so that only what is still
      // referenced counts.
      await page.waitForTimeout(1000);
      await session.send('HeapProfiler.collectGarbage');
      used.push((await session.send('Runtime.getHeapUsage')).usedSize);
    }
  }
  await close();
  return used;
}

export async function measure(browser, address) {
  for (const inHtml of [false, true]) {
    // A new account for each kind, so the videos added for the first run do not weigh on the
    // second.
    const [after10, after30] = await visitChats(browser, address, await newUser(address), [10, 30], inHtml);
    const what = `Memory after 30 chats${inHtml ? ' in HTML' : ''}`;
    // Growth from 50 MB to 60 MB is a ratio of 1.2 and just passes. Ten chats come first so that
    // one-time costs, such as loaded code, are in both numbers.
    report(what, after30 / 1e6, after10 / 1e6, 'MB', 1.2, 'that after 10 chats,');
  }
}
