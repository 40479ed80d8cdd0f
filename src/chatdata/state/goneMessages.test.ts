import type { ChatMessage } from '#/chatdata/types';
import { getMsgCache } from './getMsgCache';
import { goneMessages } from './goneMessages';

const HOUR = 3600;
const greeting: ChatMessage = { type: 'message', sequence: 1, sender_type: 'character', content: 'Hi' };

const said = (sequence: number, content: string, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  type: 'message',
  sequence,
  content,
  sender_type: sequence % 2 ? 'character' : 'user',
  content_type: 'text',
  ...fields,
});

/** A part of a conversation: "a4 a5 a6". Conversations with other letters were held at other hours. */
const talk = (name: string, from: number, to: number): ChatMessage[] =>
  Array.from({ length: to - from + 1 }, (_, place) =>
    said(from + place, `${name}${from + place}`, { timestamp: name.charCodeAt(0) * HOUR + place }),
  );

const picture = (below: number, ...mediaItems: ChatMessage['mediaItems'] & object) =>
  said(below + 0.5, '', { id: `${below}-append-image`, content_type: 'image', mediaItems });

interface Load {
  known: ChatMessage[];
  /** What was said here after the page was asked for. */
  since?: ChatMessage[];
  page: ChatMessage[];
  end?: number;
}

test.each<[what: string, load: Load, shown: string]>([
  ['it went on', { known: talk('a', 2, 6), page: talk('a', 5, 8) }, 'Hi a2 a3 a4 a5 a6 a7 a8'],
  ['it was cut', { known: talk('a', 2, 8), page: talk('a', 4, 5) }, 'Hi a2 a3 a4 a5'],
  [
    'it was cut and went on',
    { known: talk('a', 2, 8), page: [...talk('a', 4, 5), ...talk('b', 6, 7)] },
    'Hi a2 a3 a4 a5 b6 b7',
  ],
  ['another one is open', { known: talk('a', 2, 8), page: talk('b', 5, 6) }, 'Hi b5 b6'],
  [
    'another one is open, in which the same was said',
    {
      known: [...talk('a', 2, 5), said(6, 'Yes.', { timestamp: HOUR })],
      page: [...talk('b', 5, 5), said(6, 'Yes.', { timestamp: 9 * HOUR })],
    },
    'Hi b5 Yes.',
  ],
  [
    'the clock of the device is wrong',
    {
      known: [
        ...talk('a', 2, 3),
        ...talk('a', 4, 7).map((row) => ({
          ...row,
          timestamp: row.timestamp! + HOUR,
          sentAfter: row.sender_type === 'user' ? Number(row.sequence) - 1 : undefined,
        })),
      ],
      page: talk('a', 4, 7),
    },
    'Hi a2 a3 a4 a5 a6 a7',
  ],
  [
    'a single message was changed',
    { known: talk('a', 2, 6), page: [said(5, 'Other'), ...talk('a', 6, 6)] },
    'Hi a2 a3 a4 Other a6',
  ],
  ['so much was said that nothing joins', { known: talk('a', 2, 6), page: talk('a', 9, 10) }, 'Hi a9 a10'],
  ['nothing is left of it', { known: talk('a', 2, 6), page: [] }, 'Hi'],
  [
    'an older page is about its own range',
    { known: [...talk('a', 2, 3), ...talk('b', 5, 9)], page: talk('a', 4, 6), end: 6 },
    'Hi a2 a3 a4 a5 a6 b7 b8 b9',
  ],
  [
    'what was said since is not known to it, and what was not sent waits',
    {
      known: [...talk('a', 2, 3), said(4, 'Lost', { id: 'x', status: 'failed' })],
      since: talk('a', 4, 5),
      page: [greeting],
    },
    'Hi a4 a5 Lost',
  ],
  [
    'pictures go with their message, or alone',
    {
      known: [...talk('a', 2, 5), ...[2, 3, 5].map((below) => picture(below, { url: `p${below}` }))],
      page: [...talk('a', 2, 4), picture(3, { url: 'p3' })],
    },
    'Hi a2 a3 p3 a4',
  ],
  [
    'a picture that is being made stays, though it has a newer number',
    {
      known: [...talk('a', 2, 3), picture(2, { url: 'p' }, { loading: true, taskId: 't' })],
      page: talk('a', 2, 3),
    },
    'Hi a2 p a3',
  ],
])('a page tells what is gone: %s', (what, { known, since = [], page, end }, shown) => {
  const store = getMsgCache(what);
  const { addOrUpdateMessages, replaceMessages } = store.getState();
  addOrUpdateMessages([greeting, ...known]);
  const before = store.getState().messages;
  addOrUpdateMessages(since);
  const { keys } = goneMessages(store.getState(), { rows: page, end, before, hasMedia: true });
  replaceMessages(keys, page);
  const { messages, messageIds } = store.getState();
  const rows = [...messageIds].reverse().map((key) => messages[key]!);
  const texts = rows
    .filter(({ type }) => type === 'message')
    .map((row) => row.mediaItems?.[0]?.url ?? row.content);
  expect(texts.join(' ')).toBe(shown);
});
