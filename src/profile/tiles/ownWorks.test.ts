import { authPost } from '#/net/authClient';
import { deleteWork, pinWork } from './ownWorks';

jest.mock('#/net/authClient');

test('a work that stands behind many newer ones is not taken for deleted', async () => {
  const works = Array.from({ length: 120 }, (_, id) => ({ item_type: 'character', item_id: String(id) }));
  // The service may give fewer at once than it was asked for.
  jest.mocked(authPost).mockImplementation(async (path, body) => {
    if (path !== '/user/created/list') throw new Error('offline');
    const { page } = body as { page: number };
    return { list: works.slice(page * 50, (page + 1) * 50), total: works.length } as never;
  });
  await expect(deleteWork({ type: 'character', id: '110' })).rejects.toThrow();
});

test('a pin is turned back only if the service says that it stands the wrong way', async () => {
  for (const [answer, calls] of [
    [{}, 1],
    [{ is_pinned: true }, 1],
    [{ is_pinned: false }, 2],
  ] as const) {
    jest.mocked(authPost).mockReset().mockResolvedValue(answer);
    await pinWork({ type: 'character', id: '1' }, true);
    expect(authPost).toHaveBeenCalledTimes(calls);
  }
});
