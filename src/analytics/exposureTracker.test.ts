/*
 * Checks when a row counts as seen, using fake timers and a made-up row whose place the test sets.
 * Each scroll moves the row, asks the tracker for a check and lets the 100 milliseconds until that
 * check pass, so the delay of a visible row begins as `scrollTo` returns.
 */
import { ExposureTracker, type WatchedRow } from './exposureTracker';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** A row of 200 points in a viewport of 600 that starts 50 points below the top of the screen. */
function setUp(settings?: Partial<WatchedRow>) {
  const report = jest.fn();
  const tracker = new ExposureTracker(() => ({ top: 50, height: 600 }));
  let top = 0;
  const scrollTo = (place: number) => {
    // Places are given relative to the list's top edge, while the tracker compares screen
    // positions.
    top = 50 + place;
    tracker.checkSoon();
    jest.advanceTimersByTime(100);
  };
  const measure = () => ({ top, height: 200 });
  const stop = tracker.watch({
    measure,
    threshold: 0.5,
    delay: 1000,
    triggerOnce: true,
    report,
    ...settings,
  });
  return { report, scrollTo, stop };
}

// At 500 the row has 100 of its 200 points inside, exactly the threshold of 0.5; at 501 it has 99,
// a share of 0.495.
test.each([
  ['half of it inside at the foot', 500, 1],
  ['a point less', 501, 0],
  ['half of it inside at the top', -100, 1],
  ['above the viewport', -250, 0],
])('%s', (_, place, times) => {
  const { report, scrollTo } = setUp();
  scrollTo(place);
  jest.advanceTimersByTime(999);
  expect(report).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(report).toHaveBeenCalledTimes(times);
});

test.each([
  [true, 1],
  [false, 2],
])(
  'leaving the view starts the second over; with triggerOnce %s a row that returns reports %s time(s)',
  (triggerOnce, times) => {
    const { report, scrollTo } = setUp({ triggerOnce });
    scrollTo(0);
    jest.advanceTimersByTime(800);
    scrollTo(700);
    scrollTo(0);
    jest.advanceTimersByTime(800);
    expect(report).not.toHaveBeenCalled();

    jest.advanceTimersByTime(200);
    // A small move within the view must not start another timer, since the finished one is still
    // held.
    scrollTo(10);
    jest.advanceTimersByTime(2000);
    expect(report).toHaveBeenCalledTimes(1);

    scrollTo(700);
    scrollTo(0);
    jest.advanceTimersByTime(2000);
    expect(report).toHaveBeenCalledTimes(times);
  },
);

test('a row that goes away does not report', () => {
  const { report, scrollTo, stop } = setUp();
  scrollTo(0);
  stop();
  jest.advanceTimersByTime(2000);
  expect(report).not.toHaveBeenCalled();
});
