/** @jest-environment node */
import { randomUUID } from 'node:crypto';
import { addUser } from '../accounts/users';
import type { UserCall } from '../endpoint';
import { endpoints } from '../endpoints';
import { gemsOf } from '../gems';

jest.mock('../videos/findVideo');
jest.useFakeTimers();

function newChat() {
  const user = addUser(`${randomUUID()}@wexly.test`, true);
  const total = () => gemsOf(user).red + gemsOf(user).blue;
  const atFirst = total();
  // biome-ignore lint/suspicious/noExplicitAny: each endpoint answers in its own shape
  async function call(path: `/${string}`, body = {}): Promise<any> {
    const { signal } = new AbortController();
    const request: UserCall = {
      user,
      body: { character_id: '1101', ...body },
      headers: {},
      origin: '',
      signal,
    };
    const [answer] = await Promise.all([
      endpoints[path]!.answer(request),
      jest.advanceTimersByTimeAsync(30_000),
    ]);
    return answer;
  }
  const pictures = async () =>
    (await call('/chat/history', { include_media: true })).flatMap(
      (record: { image_media_items?: unknown[] }) => record.image_media_items ?? [],
    ).length;
  return { call, pictures, spent: () => atFirst - total() };
}

test('a new chat and a backtrack keep the pictures before their message, and no others', async () => {
  const { call, pictures } = newChat();
  await call('/chat/media/image');
  const { reply } = await call('/chat/send_msg', { content: 'Hello.' });
  await call('/chat/media/image');
  expect(await pictures()).toBe(2);
  await call('/conversation/branch', { branch_from_sequence: reply.sequence });
  expect(await pictures()).toBe(1);
  await call('/chat/backtrack', { sequence: 1 });
  expect([await pictures(), await call('/chat/media/get_latest')]).toEqual([0, null]);
});

test.each([
  ['Hello.', 'completed', 300],
  ['Something forbidden.', 'failed', 0],
])('a reel of "%s" has %s and costs %i gems', async (content, status, price) => {
  const { call, spent } = newChat();
  await call('/chat/media/longVideo/custom', { messages: [{ content }] });
  expect([(await call('/chat/media/longVideo/latest_task')).status, spent()]).toEqual([status, price]);
});

test('the gem history has an id for each booking; that of a picture or video is its own', async () => {
  const { call } = newChat();
  const made = [await call('/chat/media/image'), await call('/chat/media/video')];
  for (let count = 0; count < 4; count += 1) made.push(await call('/chat/polaroid/generate'));
  const reel = await call('/chat/media/longVideo/custom', { messages: [{ content: 'Hello.' }] });
  const flower = { pay_mode: 'direct', gift_code: 'flower', quantity: 1 };
  for (const _ of [1, 2]) await call('/user/character/relationship/gift/send', flower);
  await call('/checkin');
  const { list } = await call('/user/gem_bill_v2');
  const ids = list.map(({ biz_id }: { biz_id: string }) => biz_id);
  expect(ids).toEqual([...new Set(ids)]);
  const paid = made.filter(({ is_free }) => !is_free).map(({ material_id }) => material_id);
  expect(ids.filter((id: string) => !id.startsWith('bill'))).toEqual([...paid, reel.task_id].reverse());
});

test('a share earns once for each picture, and three times a day', async () => {
  const { call, spent } = newChat();
  for (let count = 0; count < 4; count += 1) {
    const { material_id } = await call('/chat/media/image');
    for (const _ of [1, 2]) await call('/material_share/task/reward', { material_id }).catch(() => {});
  }
  expect(spent()).toBe(4 * 20 - 3 * 5);
});

test('a reset leaves no chat, mini phone or moment', async () => {
  const { call } = newChat();
  await call('/chat/send_msg', { content: 'Hello.' });
  await call('/chat/media/image');
  await call('/mini_phone/greeting', await call('/mini_phone/enter'));
  const left = async () => [
    (await call('/user/chatted/list')).length,
    (await call('/user/moment/list', { item_id: '1101' })).total,
  ];
  expect(await left()).toEqual([2, 1]);
  await call('/user/reset');
  expect(await left()).toEqual([0, 0]);
});
