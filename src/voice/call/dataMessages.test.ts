/** @jest-environment node */

import { createMessageReader } from './dataMessages';

const bytes = (message: string | object) =>
  Buffer.from(typeof message === 'string' ? message : JSON.stringify(message));

test('parts may come in any order, and a line that repeats itself is dropped', () => {
  const read = createMessageReader();
  const line = { text: 'Grüß dich', message_id: 'm', turn_id: 1, turn_seq_id: 0 };
  const whole = bytes(line).toString('base64');
  expect(read(bytes(`a|2|2|${whole.slice(9)}`)).transcript).toBeUndefined();
  expect(read(bytes(`a|1|2|${whole.slice(0, 9)}`)).transcript?.text).toBe('Grüß dich');
  expect(read(bytes(line)).transcript).toBeUndefined();
});

test.each([
  ['a|3|2|no part', { transcript: { text: 'a|3|2|no part', isFinal: false } }],
  ['12', { state: undefined, transcript: undefined }],
  [
    { object: 'message.state', state: ' Speaking ' },
    { state: 'speaking', transcript: undefined },
  ],
  [{ data: '{"text":" ","content":"Hi","status":"DONE"}' }, { transcript: { text: 'Hi', isFinal: true } }],
  [{ text: 'Hi', is_final: false, status: 'done' }, { transcript: { isFinal: false, speaker: 'assistant' } }],
  [{ text: 'Hi', source: 'assistant', data_type: 'input' }, { transcript: { speaker: 'user' } }],
])('reads %j', (message, expected) => {
  expect(createMessageReader()(bytes(message))).toMatchObject(expected);
});
