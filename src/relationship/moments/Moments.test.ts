import { authPost } from '#/net/authClient';
import { Moments, type MomentTab } from './Moments';
import type { MomentItem } from './momentsApi';

jest.mock('#/net/authClient');

/** The service's lists. */
let lists: Record<MomentTab, MomentItem[]>;
let moments: Moments;

const some = (count: number, name = 'old') =>
  Array.from({ length: count }, (_, index) => ({ material_id: `${name} ${index}` }) as MomentItem);
const idsOf = (items: MomentItem[]) => items.map((item) => item.material_id);
const shown = (tab: MomentTab) => moments.lists.getState()[tab];

beforeEach(async () => {
  lists = { my: some(65), favorites: some(45).map((item) => ({ ...item, is_collected: true })) };
  lists.my.splice(0, 45, ...lists.favorites);
  jest.mocked(authPost).mockImplementation(async (path, body) => {
    const { page, material_id, is_collect } = body as {
      page: number;
      material_id: string;
      is_collect: boolean;
    };
    const isOther = (item: MomentItem) => item.material_id !== material_id;
    if (page) {
      const list = lists[path.endsWith('list') ? 'my' : 'favorites'];
      return { total: list.length, moments: list.slice((page - 1) * 20, page * 20) };
    }
    if (path.endsWith('delete')) lists.my = lists.my.filter(isOther);
    lists.favorites = lists.favorites.filter(isOther);
    if (is_collect) lists.favorites.unshift({ material_id } as MomentItem);
    return { del_status: true };
  });
  moments = new Moments('7');
  await Promise.all([moments.load('my'), moments.load('favorites')]);
});

async function readToTheEnd() {
  for (const tab of ['my', 'favorites'] as const) for (const _ of some(5)) await moments.load(tab);
}

test.each<[string, () => unknown]>([
  ['deleting', () => Promise.all(lists.my.slice(0, 3).map((item) => moments.delete(item)))],
  ['uncollecting', () => moments.toggleCollect(lists.my[4]!)],
  ['collecting', () => moments.toggleCollect(lists.my[50]!)],
  [
    'deleting while a page is on its way',
    () => {
      const loading = moments.load('my');
      return Promise.all([loading, Promise.resolve().then(() => moments.delete(lists.my[0]!))]);
    },
  ],
])('after %s further pages neither skip nor repeat a moment', async (_, change) => {
  await change();
  await readToTheEnd();
  for (const tab of ['my', 'favorites'] as const) {
    expect(idsOf(shown(tab).items)).toEqual(idsOf(lists[tab]));
    expect(shown(tab)).toMatchObject({ total: lists[tab].length, hasMore: false });
  }
});

test('moments that were made meanwhile do not stop the paging', async () => {
  lists.my.unshift(...some(25, 'new'));
  await readToTheEnd();
  expect(idsOf(shown('my').items).filter((id) => id.startsWith('old'))).toEqual(idsOf(some(65)));
});

test('an empty page ends the paging, whatever the total says', async () => {
  jest.mocked(authPost).mockResolvedValue({ total: 65, moments: [] });
  await moments.load('my');
  expect(shown('my').hasMore).toBe(false);
});

test('a moment that the service did not delete stays', async () => {
  jest.mocked(authPost).mockResolvedValue({ del_status: false });
  await expect(moments.delete(lists.my[0]!)).rejects.toThrow();
  expect(shown('my').items).toHaveLength(20);
});

test('a moment is gone once the service has nothing left to delete after a lost answer', async () => {
  jest.mocked(authPost).mockRejectedValueOnce(new Error('offline')).mockResolvedValue({ del_status: false });
  await moments.delete(lists.my[0]!);
  expect(shown('my').items).toHaveLength(19);
});

test('a change waits for no page', async () => {
  jest.mocked(authPost).mockReturnValueOnce(new Promise(() => {}));
  void moments.load('my');
  await new Promise((resolve) => setTimeout(resolve));
  await moments.toggleCollect(lists.my[50]!);
  await moments.delete(lists.my[0]!);
  expect([shown('favorites').items[0]?.material_id, shown('my').items[0]?.material_id]).toEqual([
    'old 50',
    'old 1',
  ]);
});
