/*
 * Tests the timing of pages with a clock that moves only through `pass` and a list in place of the
 * real sender. Each test starts, marks or cancels pages and then compares what was sent.
 */
import { createFirstInteractiveTracker } from './firstInteractive';

function setUp() {
  let time = 0;
  const sent: Record<string, unknown>[] = [];
  const tracker = createFirstInteractiveTracker(
    () => time,
    (_, params) => sent.push(params),
    () => ({ platform: 'android' }),
  );
  const pass = (ms: number) => {
    time += ms;
  };
  return { tracker, sent, pass };
}

test('measures from the first start; extra parameters win over common ones', () => {
  const { tracker, sent, pass } = setUp();
  tracker.start('discover');
  pass(100.4);
  tracker.start('discover');
  pass(100);
  // The clock stands at 200.4 and the first start was at 0, so the duration rounds to 200.
  tracker.mark('discover', { platform: 'other' });
  expect(sent).toEqual([{ page_name: 'discover', duration_ms: 200, status: 'ready', platform: 'other' }]);
});

test('a page reports once, a chat each time, and never without a running timing', () => {
  const { tracker, sent } = setUp();
  for (const page of ['profile', 'profile', 'chat', 'chat']) {
    // The start time 5 lies ahead of the clock, which stays at 0; the difference of -5 is raised
    // to 0.
    tracker.start(page, 5);
    tracker.mark(page);
    tracker.mark(page);
  }
  tracker.start('create');
  tracker.cancel('create');
  tracker.mark('create');
  expect(sent.map((params) => [params.page_name, params.duration_ms])).toEqual([
    ['profile', 0],
    ['chat', 0],
    ['chat', 0],
  ]);
});
