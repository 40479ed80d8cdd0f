// How light and fast the start is, beside a bare app of the same framework.
import { buildBareApp } from './kit/bareApp.mjs';
import { openPhone } from './kit/phone.mjs';
import { median, report } from './kit/report.mjs';
import { newUser, post, serve } from './kit/service.mjs';

const RUNS = 7;

/** Opens an app with empty caches. Gives when the element was there, in ms from the start. */
async function start(browser, address, selector, token, locale = 'en-US') {
  const { page, slowDown, close } = await openPhone(browser, token, { locale });
  await slowDown();
  await page.addInitScript((wanted) => {
    const look = () => {
      if (document.querySelector(wanted)) window.seenAt = performance.now();
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  }, selector);
  await page.goto(address, { waitUntil: 'commit' });
  const time = await (await page.waitForFunction(() => window.seenAt)).jsonValue();
  await close();
  return time;
}

/** The compressed size of the scripts that the page names, in kB. The element must come without any other. */
async function weigh(browser, address, selector, token) {
  const html = await (await fetch(address)).text();
  const { page, close } = await openPhone(browser, token);
  await page.route(
    ({ pathname }) => pathname.endsWith('.js') && !html.includes(`src="${pathname}"`),
    () => {},
  );
  await page.goto(address, { waitUntil: 'commit' });
  await page.locator(selector).first().waitFor({ state: 'attached' });
  const scripts = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .filter(({ name }) => name.endsWith('.js'))
      .map((script) => script.encodedBodySize),
  );
  await close();
  return scripts.reduce((sum, size) => sum + size) / 1000;
}

export async function measure(browser, address) {
  const ours = [browser, address, '[role=link][aria-label]', (await newUser(address)).token];
  const bare = [browser, await serve(await buildBareApp()), '[role=main]'];
  report('JavaScript until a usable Home', await weigh(...ours), await weigh(...bare), 'kB', 2.2);

  const german = (await newUser(address)).token;
  await post(`${address}/api/v1/user/set_language`, { language_code: 'de' }, german);

  const times = { ours: [], bare: [], german: [] };
  for (let run = 0; run < RUNS; run += 1) {
    times.ours.push(await start(...ours));
    times.german.push(await start(...ours.with(3, german), 'de-DE'));
    times.bare.push(await start(...bare));
  }
  report('Start to a usable Home', median(times.ours), median(times.bare), 'ms', 1.5);
  report('Start in German', median(times.german), median(times.ours), 'ms', 1.1, "the English start's");
}
