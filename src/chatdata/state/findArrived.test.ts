import { findArrived, type Told, type Waiting } from './findArrived';

const NOW = 1_000_000;

/** A conversation, with a minute between two messages; the user's are those with a "?". */
const told = (texts: string, first = 1, start = NOW - 3600): Told[] =>
  texts.split(' ').map((content, place) => ({
    sequence: first + place,
    content,
    sender_type: content.endsWith('?') ? 'user' : 'character',
    timestamp: start + (first + place) * 60,
  }));

const before = told('Hi a? A b? B');

test.each<[string, Partial<Waiting>, Told[], Told[], number | undefined]>([
  ['it stands after all that was there', { sentAfter: 5 }, told('Hi a? A b? B a? C'), before, 6],
  ['equal words from before are another message', { sentAfter: 5 }, before, [], undefined],
  ['the device has the wrong time', { sentAfter: 5, timestamp: NOW + 9999 }, told('B a? C', 5), before, 6],
  ['an older page', { sentAfter: 5 }, told('Hi a? A'), before, undefined],
  ['the history was not known: it is new', {}, [...before, ...told('a? C', 6, NOW)], [], 6],
  ['the history was not known: it is old', { sentAfter: null }, before, [], undefined],
  ['the conversation was cut before', { sentAfter: 5 }, [...told('Hi'), ...told('a? C', 2, NOW)], before, 2],
  [
    'it was cut, and has grown since',
    { sentAfter: 5 },
    [...told('Hi'), ...told('a? C d? D e? E', 2, NOW)],
    before,
    2,
  ],
  ['it was cut, and the app started anew', { sentAfter: 5 }, [...told('Hi'), ...told('a? C', 2, NOW)], [], 2],
  ['it was cut, and equal words are left', { sentAfter: 5 }, told('Hi a? A'), before, undefined],
  ['equal words that were known already', { sentAfter: 3 }, told('Hi b? B a? C'), told('a? C', 4), undefined],
])('a message has arrived or not: %s', (_, fields, page, known, expected) => {
  const message = { content: ' a? ', timestamp: NOW, ...fields };
  expect(findArrived([message], page, known).get(message)?.sequence).toBe(expected);
});

test('of equal messages each has a record of its own', () => {
  const waiting = [1, 2, 3].map((id) => ({ id, content: 'a?', timestamp: NOW, sentAfter: 1 }));
  const arrived = findArrived(waiting, told('Hi a? a? A'));
  expect([...arrived].map(([{ id }, { sequence }]) => [id, sequence])).toEqual([
    [1, 2],
    [2, 3],
  ]);
});
