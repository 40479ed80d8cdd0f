import { PageChannel, SNAPSHOT_RESEND_INTERVAL_MS } from './PageChannel';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function opened() {
  const posted: string[] = [];
  const channel = new PageChannel<string>();
  channel.show('stale');
  channel.show('a');
  channel.open((text) => posted.push(JSON.parse(text).data));
  return { channel, posted };
}

test('a page that never answers gets the newest state four times', () => {
  const { posted } = opened();
  jest.runAllTimers();
  expect(posted).toEqual(['a', 'a', 'a', 'a']);
});

test('changes within a frame make one snapshot, which only its own acknowledgement settles', () => {
  const { channel, posted } = opened();
  channel.show('b');
  channel.show('c');
  jest.advanceTimersByTime(20);
  for (const version of [2, 'abc']) channel.acknowledge(version);
  jest.advanceTimersByTime(SNAPSHOT_RESEND_INTERVAL_MS);
  channel.acknowledge('3');
  jest.runAllTimers();
  expect(posted).toEqual(['a', 'c', 'c']);
});
