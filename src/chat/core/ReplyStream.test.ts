import type { StreamEvent } from '#/chatdata/types';
import { getStreamHeaders, readEventStream } from '#/net/readEventStream';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useToastStore } from '#/ui/toasts/showToast';
import { ReplyStream } from './ReplyStream';

jest.mock('#/net/readEventStream', () => ({
  getStreamHeaders: jest.fn(async () => ({})),
  readEventStream: jest.fn(),
}));

const settled = () => new Promise((resolve) => setTimeout(resolve, 0));

/** What the stream tells its owner about these events; null stands for a broken connection. */
async function told(events: (StreamEvent | null)[]): Promise<unknown[]> {
  jest.mocked(readEventStream).mockImplementation(async ({ onEvent }) => {
    for (const event of events) {
      if (!event) throw new Error('The connection broke off');
      onEvent(event);
    }
  });
  const calls: unknown[] = [];
  await new ReplyStream().start({
    url: '/stream',
    onMessageChunk: (chunk) => calls.push(chunk),
    onMessageEnd: (text) => calls.push({ end: text }),
    onBusinessError: (code) => calls.push({ refused: code }),
    onNetworkError: () => calls.push('broken'),
    onEvent: (name) => calls.push({ other: name }),
  });
  await settled();
  return calls;
}

beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  useToastStore.setState({ toast: null });
});

const chunk = (content: string) => ({ event: 'message', content });

test.each<[string, (StreamEvent | null)[], unknown[]]>([
  [
    'a reply',
    [chunk('He'), chunk(''), chunk('llo'), { event: 'message_end' }],
    ['He', 'llo', { end: 'Hello' }],
  ],
  ['its whole text', [chunk('He'), { event: 'message_end', full_content: 'Hi' }], ['He', { end: 'Hi' }]],
  [
    'something else',
    [{ event: 'image_task_created' }, { event: 'message_end' }],
    [{ other: 'image_task_created' }, { end: '' }],
  ],
  ['nothing after the end', [{ event: 'message_end' }, chunk('late'), null], [{ end: '' }]],
  ['a broken connection', [chunk('He'), null], ['He', 'broken']],
  ['a stream without an end', [chunk('He')], ['He', 'broken']],
  ['a refusal, once', [{ event: 'error', status_code: 17, content: 'Twice' }, null], [{ refused: 17 }]],
])('tells of %s', async (_, events, expected) => {
  expect(await told(events)).toEqual(expected);
});

test('people are told why a reply was refused; a shortage of gems has a notice of its own', async () => {
  await told([{ event: 'error', status_code: 17, content: 'Twice' }]);
  expect(useToastStore.getState().toast).toMatchObject({ type: 'error', text2: 'Twice' });
  useToastStore.setState({ toast: null });
  await told([{ event: 'error', status_code: 402, content: 'Not enough gems' }]);
  expect(useToastStore.getState().toast).toBeNull();
  expect(useChatModalStore.getState().gemNotEnoughModalOpen).toBe(true);
});

test('a stream that was stopped while it waited for the session is never opened', async () => {
  jest.mocked(readEventStream).mockClear();
  const stream = new ReplyStream();
  const started = stream.start({ url: '/stream' });
  stream.stop();
  await started;
  expect(readEventStream).not.toHaveBeenCalled();

  jest.mocked(getStreamHeaders).mockRejectedValueOnce(new Error('Authentication is invalid'));
  await expect(stream.start({ url: '/stream' })).rejects.toThrow('Authentication is invalid');
  expect(stream.state.getState().isActive).toBe(false);
});

test('a connection that has gone silent is broken', async () => {
  jest.useFakeTimers();
  jest.mocked(readEventStream).mockReturnValue(new Promise(() => {}));
  const onNetworkError = jest.fn();
  const stream = new ReplyStream();
  await stream.start({ url: '/stream', onNetworkError });
  jest.advanceTimersByTime(120_000);
  expect(onNetworkError).toHaveBeenCalledTimes(1);
  expect(stream.state.getState().isActive).toBe(false);
  jest.useRealTimers();
});
