import { fetch } from 'expo/fetch';
import { readEventStream } from './readEventStream';

jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

function reply(type: string, text: string, status = 200) {
  const bytes = new TextEncoder().encode(text);
  // Small parts, so that letters and events are cut in the middle.
  const parts = Array.from({ length: Math.ceil(bytes.length / 7) }, (_, i) => bytes.slice(i * 7, i * 7 + 7));
  return {
    ok: status === 200,
    status,
    headers: new Map([['Content-Type', type]]),
    text: async () => text,
    body: { getReader: () => ({ read: async () => ({ done: parts.length === 0, value: parts.shift() }) }) },
  };
}

async function read(answer: ReturnType<typeof reply>): Promise<unknown[]> {
  jest.mocked(fetch).mockResolvedValue(answer as never);
  const events: unknown[] = [];
  const signal = new AbortController().signal;
  await readEventStream({
    url: '/',
    method: 'POST',
    headers: {},
    signal,
    onEvent: (event) => events.push(event),
  });
  return events;
}

test('events arrive whole and exact, and one that is broken does not end the stream', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
  const text =
    'data: {"content":"Grüße 🌊"}\n\ndata: {"conte\n\n: still here\n\ndata: {"message_id":1767225600000000001}\n\n';
  expect(await read(reply('text/event-stream', text))).toEqual([
    { content: 'Grüße 🌊' },
    { message_id: '1767225600000000001' },
  ]);
  expect(logged).toHaveBeenCalledTimes(1);
});

test('a refusal before the stream begins is told as one inside it', async () => {
  expect(await read(reply('application/json', '{"code":6,"msg":"Not enough gems","data":null}'))).toEqual([
    { event: 'error', status_code: 402, content: 'Not enough gems' },
  ]);
  await expect(read(reply('text/html', 'Bad gateway', 502))).rejects.toThrow('502');
});
