import type { ChattedItem } from '#/chatdata/types';
import { withoutChat, withPinToggled } from './chattedPages';
import { orderChats } from './orderChats';

/** "a5" is chat a, last used at second 5; "A5" is pinned. */
const item = (text: string): ChattedItem => ({
  item_id: text[0]!.toLowerCase(),
  item_type: 'character',
  chat_mode: 'normal',
  item_name: text,
  latest_time: Number(text.slice(1)),
  is_pinned: text[0] !== text[0]!.toLowerCase(),
});
const pagesOf = (text: string) => text.split(' | ').map((page) => page.split(' ').map(item));
const show = (pages: ChattedItem[][]) =>
  pages
    .map((page) =>
      page
        .map(
          ({ item_id, is_pinned, latest_time }) =>
            (is_pinned ? item_id.toUpperCase() : item_id) + latest_time,
        )
        .join(' '),
    )
    .join(' | ');

test.each([
  ['a pin goes behind newer pins', 'c3', 'A9 B2 d7 c3', 'A9 C3 B2 d7'],
  ['and to the top without one', 'c3', 'd7 c3', 'C3 d7'],
  ['a newer entry that is not pinned does not count', 'c3', 'B2 d7 c3', 'C3 B2 d7'],
  ['what was pinned goes before older entries', 'B5', 'A9 B5 d7 c3', 'A9 d7 b5 c3'],
  ['an equal one stays before it', 'B5', 'B5 d5 c3', 'd5 b5 c3'],
  ['the oldest goes to the end', 'B1', 'B1 d7 c3', 'd7 c3 b1'],
  ['an entry stays in its page', 'c3', 'A9 b8 | d7 c3', 'A9 b8 | C3 d7'],
])('%s', (_, toggled, before, after) => {
  expect(show(withPinToggled(pagesOf(before), item(toggled)))).toBe(after);
});

test('the chat in the mini phone and the ordinary one are two, and games have their own ids', () => {
  const chat = item('a5');
  const phone = { ...chat, chat_mode: 'mini_phone' };
  const game: ChattedItem = { ...item('g4'), item_type: 'game', item_id: '', game_id: '7' };
  const otherGame = { ...game, game_id: '8' };
  const pages = [
    [chat, phone],
    [game, otherGame],
  ];
  expect(withoutChat(pages, phone)).toEqual([[chat], [game, otherGame]]);
  expect(withoutChat(pages, game)).toEqual([[chat, phone], [otherGame]]);
});

const drafted = (drafts: Record<string, number>) =>
  new Map(Object.entries(drafts).map(([id, seconds]) => [id, { text: 'Hi', updatedAt: seconds * 1000 }]));

test.each([
  ['without drafts the order is the service’s', 'b2 A1 c9', {}, 'b2 A1 c9'],
  ['a draft makes its chat a recent one, below the pinned ones', 'A1 B2 c9 d3', { d: 12 }, 'B2 A1 d3 c9'],
  ['equals keep their order', 'c5 b5 d3', { d: 1 }, 'c5 b5 d3'],
])('%s', (_, before, drafts, after) => {
  const rows = orderChats(pagesOf(before)[0]!, drafted(drafts));
  expect(show([rows.map((row) => row.item)])).toBe(after);
});

test('the mini phone has no drafts', () => {
  const phone = { ...item('a1'), chat_mode: 'mini_phone' };
  const rows = orderChats([item('b9'), phone, item('a1')], drafted({ a: 12 }));
  expect(rows.map(({ item, draft }) => [item.chat_mode, draft?.text])).toEqual([
    ['normal', 'Hi'],
    ['normal', undefined],
    ['mini_phone', undefined],
  ]);
});
