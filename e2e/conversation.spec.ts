import type { Page } from '@playwright/test';
import type { HistoryRecord } from '#/chatdata/types';
import { seededRandom } from '../local-service/seededRandom';
import type { Fault } from '../local-service/server/faults';
import { ODALYS } from './steps/chatSteps';
import { expect, test } from './support/fixtures';
import { untilStill } from './support/scrolling';

/** Enough to see it in a browser; the long runs are in the conversation's simulation. */
const ROUNDS = 16;
const SEND = '/chat/send_msg_stream';

/** What can happen to a message on its way: it is lost, refused, or its reply breaks off or arrives damaged. */
const faults: Partial<Fault>[] = [
  { drop: true },
  { status: 502 },
  { code: 3, msg: 'Not now' },
  { cutAfter: 0 },
  { cutAfter: 3 },
  { endAfter: 2 },
  { garbleFrame: 1 },
  { dropAnswer: true },
];

/** Goes through the whole chat, from its end to its beginning, and gives the user's messages in their order. */
async function readMessages(page: Page): Promise<string[]> {
  const found: string[] = [];
  let before: string[] = [];
  await page.mouse.move(180, 400);
  for (let still = 0; still < 5; still += 1) {
    const seen = await page.getByText(/^Message \d+$/).allTextContents();
    // What was seen before is still on screen, or it is there twice.
    expect(seen).toEqual([...new Set(seen)]);
    expect(seen.filter((text) => found.includes(text) && !before.includes(text))).toEqual([]);
    const fresh = seen.filter((text) => !found.includes(text));
    if (fresh.length > 0) still = 0;
    found.unshift(...fresh);
    before = seen;
    await page.mouse.wheel(0, -400);
    await untilStill(page, 10);
  }
  return found;
}

test('over a bad connection nothing is lost and nothing said twice', async ({ page, service }) => {
  const random = seededRandom('a bad connection');
  const email = `${crypto.randomUUID()}@wexly.test`;
  await service.signInPage(page, email);
  await page.goto(`/chat/detail?characterId=${ODALYS}`);

  const field = page.locator('textarea:not([readonly])');
  const failed = page.getByRole('button', { name: 'Send again' });
  const said: string[] = [];
  for (let round = 1; round <= ROUNDS; round += 1) {
    await service.clearFaults();
    if (round % 2 === 0) {
      await service.fault({ path: SEND, ...faults[round / 2 - 1] });
    }
    if (random() < 0.7 && (await failed.count()) > 0) {
      // It may turn out by itself that the message had arrived.
      await failed
        .last()
        .click({ timeout: 2000 })
        .catch(() => {});
    }
    said.push(`Message ${round}`);
    await field.fill(said.at(-1)!);
    await expect(async () => {
      await page.getByRole('button', { name: 'Send', exact: true }).click();
      await expect(field).toHaveValue('', { timeout: 200 });
    }).toPass();
  }
  await expect(page.getByRole('button', { name: 'Retell' }).or(failed).last()).toBeVisible();

  const history = await service.call<HistoryRecord[]>(
    '/chat/history',
    { character_id: ODALYS, sequence: '0', size: 1000 },
    await service.signIn(email),
  );
  const heard = history.filter(({ sender_type }) => sender_type === 'user').map(({ content }) => content);
  expect(heard).toEqual([...new Set(heard)]);
  expect((await readMessages(page)).sort()).toEqual(said.sort());
});
