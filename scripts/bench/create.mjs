// Typing into a description as long as a novel, and dragging a 12-megapixel photo in the cropper.
import jpeg from 'jpeg-js';
import { flick, openPhone, timeFrames } from './kit/phone.mjs';
import { median, report, reportFrames } from './kit/report.mjs';
import { newUser } from './kit/service.mjs';

const KEYS = 20;
const ROUNDS = 5;
/**
 * The sentence has 34 characters, so 3,000 of them make 102,000, cut to 99,980. The 20 keys then
 * fit exactly under the bare text area's limit of 100,000; beyond it they would do nothing.
 */
const NOVEL = 'The rain went on, and so did she. '.repeat(3000).slice(0, 100_000 - KEYS);

/** What one keystroke takes at the end of the novel, in ms. */
async function timeKeystroke(phone) {
  await phone.page.getByRole('textbox', { name: 'Description' }).fill(NOVEL);
  await phone.page.waitForTimeout(1000);
  await phone.slowDown();
  // Each key comes 60 ms after the last, but only the thread's working time counts, not the
  // pauses: 400 ms over all frames makes 20 ms a key. Closes the phone it is given, so every call
  // needs a new one.
  const frames = await timeFrames(phone, () => phone.page.keyboard.type('x'.repeat(KEYS), { delay: 60 }));
  await phone.close();
  return frames.reduce((sum, time) => sum + time) / KEYS;
}

function photo(width = 4000, height = 3000) {
  // Four bytes a pixel, 48 million in all. Values past 255 wrap around: the first channel follows
  // the row, so row 300 gives 44, while the others change from pixel to pixel and leave no flat
  // areas.
  const data = Buffer.alloc(width * height * 4).map((_, at) => at / 4 / width + ((at % 4) * at) / 64);
  return { name: 'photo.jpg', mimeType: 'image/jpeg', buffer: jpeg.encode({ data, width, height }, 80).data };
}

/**
 * The baseline for typing. Its label is the same as the form's, so `timeKeystroke` finds either
 * one.
 */
async function openBare(browser) {
  const phone = await openPhone(browser);
  await phone.page.setContent(
    '<textarea aria-label="Description" maxlength="100000" style="width: 321px; height: 378px; font: 13px/16px sans-serif"></textarea>',
  );
  return phone;
}

async function openForm(browser, address) {
  const phone = await openPhone(browser, (await newUser(address)).token);
  await phone.page.goto(`${address}/create/profile-detail`);
  return phone;
}

async function timeCropping(phone) {
  const { page } = phone;
  const file = photo();
  await page.getByRole('button', { name: 'Create Avatar' }).click();
  // The wait must begin before the click, or the chooser could open unnoticed.
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByText('Click to Upload').click(),
  ]);
  await chooser.setFiles(file);
  await page.getByTestId('crop-stage').hover();
  // Zoomed in, it has room to move.
  await page.mouse.wheel(0, -400);
  await page.waitForTimeout(1000);
  await phone.slowDown();
  const frames = await timeFrames(phone, async () => {
    // Flicks alternate, four each way, so the photo keeps moving instead of stopping at an edge.
    for (let turn = 0; turn < 8; turn += 1) await flick(phone, turn % 2 ? 1 : -1);
  });
  await phone.close();
  return frames;
}

export async function measure(browser, address) {
  // In turns: a machine's speed drifts by more than the two differ.
  const [plain, typing] = [[], []];
  // Each round opens both pages anew, and the median of five drops a single slow round.
  for (let round = 0; round < ROUNDS; round += 1) {
    plain.push(await timeKeystroke(await openBare(browser)));
    typing.push(await timeKeystroke(await openForm(browser, address)));
  }
  report(
    'A keystroke among 100,000 characters',
    median(typing),
    median(plain),
    'ms',
    1.5,
    "a bare text area's",
  );
  reportFrames('Dragging 12 megapixels in the cropper', await timeCropping(await openForm(browser, address)));
}
