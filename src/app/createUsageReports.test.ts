import { createUsageReports } from './createUsageReports';

beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 2, 7, 9, 5) }));

function setUp() {
  const sent: Record<string, unknown>[] = [];
  const usage = createUsageReports({
    getUserId: () => null,
    send: (name, params) => sent.push({ name, ...params }),
    rememberWidget: () => {},
  });
  usage.startTimer();
  const visitBackground = () => {
    usage.changeAppState('background');
    jest.advanceTimersByTime(3_600_000);
    usage.changeAppState('active');
  };
  return { sent, usage, visitBackground };
}

const noLink = Promise.resolve(null);

test('time in front is reported every ten minutes and on leaving; time away is not', () => {
  const { sent, visitBackground } = setUp();
  jest.advanceTimersByTime(600_000);
  jest.advanceTimersByTime(90_500);
  visitBackground();
  jest.advanceTimersByTime(600_000);
  expect(sent.map(({ app_duration, source_type }) => [app_duration, source_type])).toEqual([
    [600, 'app'],
    [90, 'app'],
    [600, 'background'],
  ]);
  expect(sent[0]).toMatchObject({ user_id: '', start_time: '03-07 09:05:00', end_time: '03-07 09:15:00' });
});

test('a push stays the source over one trip to the background, even when a link follows it', async () => {
  const { sent, usage, visitBackground } = setUp();
  await usage.started('wexly://chat/detail?characterId=1&messageId=M', noLink);
  usage.openedByLink('https://wexly.test/');
  visitBackground();
  visitBackground();
  visitBackground();
  expect(sent.map(({ source_type, source_id }) => [source_type, source_id])).toEqual([
    ['push', 'M'],
    ['push', 'M'],
    ['background', ''],
  ]);
});

test('a link that brings the app back is its source until it is left again', () => {
  const { sent, usage, visitBackground } = setUp();
  usage.changeAppState('background');
  usage.openedByLink('https://wexly.test/a');
  usage.changeAppState('active');
  visitBackground();
  visitBackground();
  expect(sent.map(({ source_type }) => source_type)).toEqual(['app', 'web', 'background']);
});

test.each([
  ['wexly://chat/detail?source=widget', 'widget_open_chat'],
  ['wexly://profile/daily-gem-entry?source=widget&scrollInfo=anniversary_daily_gem', 'widget_open_gems'],
])('the widget opens the app by %s', async (link, open_from) => {
  const { sent, usage } = setUp();
  await usage.started(undefined, Promise.resolve(link));
  usage.openedByLink(link);
  expect(sent).toEqual(Array(2).fill({ name: 'widget_open', open_from }));
});
