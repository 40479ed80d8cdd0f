import type { ChattedItem } from '#/chatdata/types';
import { groupByDay } from './groupByDay';
import { formatRowTime, getLastMessageText } from './rowTexts';

const now = new Date(2026, 2, 7, 15, 30);
const at = (...fields: [number, number, number, number, number]) => new Date(...fields).getTime();

beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

test.each([
  [at(2026, 2, 7, 0, 7), '0:07'],
  [at(2026, 2, 6, 23, 59), '03/06'],
  [at(2025, 11, 31, 12, 0), '12/31/25'],
  [Number.NaN, ''],
])('%d', (time, label) => {
  expect(formatRowTime(time, now.getTime())).toBe(label);
});

const chat = (fields: Partial<ChattedItem>): ChattedItem => ({
  item_id: '1',
  item_type: 'character',
  chat_mode: 'normal',
  item_name: 'Ada',
  latest_time: now.getTime() / 1000,
  ...fields,
});

test.each([
  ['the last message', { last_message_content: 'Hi', greeting: 'Welcome' }, 'Hi'],
  ['else the greeting', { last_message_content: '', greeting: '{{char}} sees {{user}}' }, 'Ada sees you'],
  ['of a game what it is', { item_type: 'game', introduction: 'A maze', greeting: 'Welcome' }, 'A maze'],
  [
    'a scene without its marks',
    { last_message_content: '<initial_script><voiceover>Rain.</voiceover></initial_script>' },
    'Rain.',
  ],
] as const)('a row says %s', (_, fields, text) => {
  expect(getLastMessageText(chat(fields))).toBe(text);
});

test('days stand as their first chats do in the list, and never fewer than three', () => {
  const old = chat({ is_pinned: true, latest_time: at(2025, 0, 5, 9, 0) / 1000 });
  const [one, other] = [chat({ item_id: '2' }), chat({ item_id: '3' })];
  const yesterday = chat({ item_id: '4', latest_time: at(2026, 2, 6, 9, 0) / 1000 });
  const titles = (items: ChattedItem[]) =>
    groupByDay(items, 'en').map((day) => [day.title, day.items.length]);
  expect(titles([old, one, yesterday, other])).toEqual([
    ['Jan 5, 2025', 1],
    ['Today', 2],
    ['Yesterday', 1],
  ]);
  expect(titles([one])).toEqual([
    ['Today', 1],
    ['', 0],
    ['', 0],
  ]);
});
