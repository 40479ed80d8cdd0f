import * as api from './commentApi';
import { createCommentBoard } from './createCommentBoard';
import { mayPost, notePost } from './postingLimit';

jest.mock('./commentApi');
const service = jest.mocked(api);

const comment = (id: number | string, fields = {}): api.CommentItem => ({
  comment_id: String(id),
  root_id: '0',
  content: '',
  user: { user_id: 'u', nickname: 'U' },
  like_count: 1,
  is_liked: false,
  reply_count: 0,
  created_at: 0,
  ...fields,
});
const pageOf = (from: number, length = 20) => ({
  list: Array.from({ length }, (_, at) => comment(from + at)),
  isFull: length === 20,
  char_comment_count: 40,
});

async function openBoard() {
  service.getCommentList.mockReset().mockResolvedValueOnce(pageOf(1));
  const board = createCommentBoard({ target_type: 1, target_id: '7' });
  await board.open();
  return { board, ids: () => board.store.getState().list.map(({ comment_id }) => Number(comment_id)) };
}

test('a comment that a shifted page brings again stands once', async () => {
  const { board, ids } = await openBoard();
  service.getCommentList.mockResolvedValueOnce(pageOf(20, 3));
  await board.loadMore();
  expect(ids().slice(18)).toEqual([19, 20, 21, 22]);
});

test('a refresh takes the place of a page that is on its way', async () => {
  const { board, ids } = await openBoard();
  let arrive = (_: api.CommentPage) => {};
  service.getCommentList
    .mockReturnValueOnce(new Promise((resolve) => (arrive = resolve)))
    .mockResolvedValueOnce(pageOf(100, 2));
  const more = board.loadMore();
  await board.refresh();
  arrive(pageOf(21));
  await more;
  expect(ids()).toEqual([100, 101]);
});

test('a refresh leaves the first reply where it is until it is fetched anew', async () => {
  const top = { ...pageOf(1), list: [comment(1, { reply_count: 1 })] };
  const replyOf = (id: string) => ({ ...pageOf(1), list: [comment(id, { root_id: '1' })] });
  let arrive = (_: api.CommentPage) => {};
  service.getCommentList
    .mockReset()
    .mockResolvedValueOnce(top)
    .mockResolvedValueOnce(replyOf('old'))
    .mockResolvedValueOnce(top)
    .mockReturnValueOnce(new Promise((resolve) => (arrive = resolve)));
  const board = createCommentBoard({ target_type: 1, target_id: '7' });
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  const shown = () => board.store.getState().threads['1']?.replies.map(({ comment_id }) => comment_id);
  await board.open();
  await settle();
  await board.refresh();
  expect(shown()).toEqual(['old']);
  arrive(replyOf('new'));
  await settle();
  expect(shown()).toEqual(['new']);
});

test('a deleted comment goes although the refresh fails', async () => {
  const { board, ids } = await openBoard();
  service.getCommentList.mockRejectedValue(new Error('offline'));
  await board.remove(comment(1));
  expect(ids()[0]).toBe(2);
});

test('a reply of a notice opens first in its thread', async () => {
  const replies = ['a', 'b'].map((id) => comment(id, { root_id: '5' }));
  service.getCommentDetail.mockImplementation(async ({ comment_id }) =>
    comment_id === 'b' ? replies[1]! : comment(5),
  );
  service.getCommentList
    .mockReset()
    .mockImplementation(async ({ root_id }) => (root_id ? { ...pageOf(1, 0), list: replies } : pageOf(1)));
  const board = createCommentBoard({ target_type: 1, target_id: '7' });
  await board.open('b', '5');
  const { pinned, threads } = board.store.getState();
  expect(pinned?.comment_id).toBe('5');
  expect(threads['5']).toMatchObject({ isExpanded: true, hasMore: false, replies: [replies[1], replies[0]] });
});

test('a minute allows two different posts for a target', () => {
  const now = jest.spyOn(Date, 'now').mockReturnValue(0);
  notePost('here', 'one');
  expect([mayPost('here', 'one'), mayPost('here', 'two')]).toEqual([false, true]);
  notePost('here', 'two');
  expect([mayPost('here', 'three'), mayPost('there', 'one')]).toEqual([false, true]);
  now.mockReturnValue(60_000);
  expect(mayPost('here', 'one')).toBe(true);
  now.mockRestore();
});
