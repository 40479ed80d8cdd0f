/*
 * Runs the recommendation queue from tracking a card to the upload, with both network clients
 * mocked and time under the test's control. `start` loads fresh modules while localStorage stays,
 * which is how a restart of the app is played. `uploads` then reads back the events of each
 * attempt, failed ones included. Unless a test changes it, uploads succeed and the server's clock
 * runs five seconds ahead.
 */
import { calculateServerTimeOffsetSec, getEventTimeSec } from './recommendEvents';

const mockAuthPost = jest.fn();
const mockPublicPost = jest.fn();

// The wrapper functions look up the mocks only when called; Jest lifts these factories above the
// constants, which have no value yet at that point.
jest.mock('#/net/authClient', () => ({ authPost: (...args: unknown[]) => mockAuthPost(...args) }));
jest.mock('#/net/publicClient', () => ({ publicPost: (...args: unknown[]) => mockPublicPost(...args) }));
jest.mock('#/platform/device/networkStatus', () => ({ watchConnectionType: () => {} }));

const card = { itemId: 'c1', itemType: 'character', requestId: 'r1' };
const NOW = 1_800_000_000_000;

/** Starts the app over: modules begin anew, the device's storage stays. */
function start(userId: string | null = '1') {
  // Timers of the previous start would otherwise still fire and upload from the old modules.
  jest.clearAllTimers();
  jest.resetModules();
  // The modules are required after the reset so that the test changes the same store instances
  // that the fresh tracking code reads. A store imported at the top would be a different copy.
  const { useUserStore } = require('#/stores/useUserStore') as typeof import('#/stores/useUserStore');
  useUserStore.getState().setUserId(userId);
  const { useAuthStore } = require('#/stores/useAuthStore') as typeof import('#/stores/useAuthStore');
  const tracking = require('./recommendTracking') as typeof import('./recommendTracking');
  const { ApiResponseError } = require('#/net/apiResponse') as typeof import('#/net/apiResponse');
  const refuse = (code: number) => () =>
    Promise.reject(new ApiResponseError('', { data: { code } } as never));
  return { ...tracking, useUserStore, useAuthStore, refuse };
}

/** The events of each upload so far. */
const uploads = (): Record<string, unknown>[][] => mockAuthPost.mock.calls.map(([, body]) => body.events);

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  localStorage.clear();
  mockAuthPost.mockReset().mockResolvedValue(null);
  // The time is worked out at each call, so it follows the fake clock.
  mockPublicPost.mockReset().mockImplementation(async () => ({ server_time: Date.now() / 1000 + 5 }));
});
afterEach(() => jest.useRealTimers());

test('a card counts once for each feed request and kind; the upload follows ten seconds later', async () => {
  const { trackHomeRecommendExpose, trackHomeRecommendClick, trackHomeRecommendChat } = start();
  trackHomeRecommendExpose(card, ' en ');
  // Counts as the same exposure as the one before: `sourcePage` plays no part in telling them
  // apart. The next call has another request id and does count.
  trackHomeRecommendExpose({ ...card, sourcePage: 'home' });
  trackHomeRecommendExpose({ ...card, requestId: 'r2' });
  trackHomeRecommendClick({ ...card, expId: ' ' });
  // An empty item type and a chat of zero rounds are both dropped, which leaves four events out of
  // seven calls.
  trackHomeRecommendExpose({ ...card, itemType: '' });
  trackHomeRecommendChat(card, 0);
  trackHomeRecommendChat(card, 3);
  await jest.advanceTimersByTimeAsync(9999);
  expect(mockAuthPost).not.toHaveBeenCalled();

  await jest.advanceTimersByTimeAsync(1);
  const [events] = uploads();
  expect(events!.map(({ event, request_id, chat_rounds }) => [event, request_id, chat_rounds])).toEqual([
    ['expose', 'r1', undefined],
    ['expose', 'r2', undefined],
    ['click', 'r1', undefined],
    ['chat', 'r1', 3],
  ]);
  // The padded language arrives trimmed. The request takes no fake time, so the offset is exactly
  // the server's lead of 5 seconds.
  expect(events![0]).toMatchObject({
    exp_id: 'default',
    scene: 'discover_for_you',
    source_page: 'home',
    event_time: NOW / 1000 + 5,
    user_lang_code: 'en',
  });
});

test('waiting events survive a restart and are uploaded in slices; 800 go at once', async () => {
  const first = start();
  mockAuthPost.mockRejectedValue(new Error('offline'));
  // Each event has its own item id, so none is taken for a duplicate, and the ids show later which
  // ones were kept.
  for (let i = 0; i < 2100; i += 1) first.trackHomeRecommendChat({ ...card, itemId: String(i) }, 1);
  await jest.advanceTimersByTimeAsync(1000);
  // One try when 800 were there, and none with each event after it.
  expect(uploads().map((events) => events.length)).toEqual([800]);

  mockAuthPost.mockReset().mockResolvedValue(null);
  start().initializeRecommendTracking();
  await jest.advanceTimersByTimeAsync(10_000);
  // Of the 2100 events 2000 remain, in slices of 800, 800 and 400. The oldest hundred, 0 to 99,
  // gave way, so the first upload begins with item 100.
  expect(uploads().map((events) => events.length)).toEqual([800, 800, 400]);
  expect(uploads()[0]![0]).toMatchObject({ item_id: '100' });

  // A further start finds nothing waiting, which shows that delivered events were removed from
  // storage too.
  start().initializeRecommendTracking();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(mockAuthPost).toHaveBeenCalledTimes(3);
});

test('events that come while a long upload runs are not forgotten', async () => {
  const { trackHomeRecommendClick } = start();
  let fail = () => {};
  // The first upload hangs until `fail` is called, so the test decides when it ends.
  mockAuthPost.mockImplementationOnce(() => new Promise((_, reject) => (fail = () => reject(new Error()))));
  trackHomeRecommendClick(card);
  await jest.advanceTimersByTimeAsync(10_000);
  trackHomeRecommendClick({ ...card, itemId: 'c2' });
  // Twice the usual wait goes by, yet no second upload starts beside the running one.
  await jest.advanceTimersByTimeAsync(20_000);
  fail();
  await jest.advanceTimersByTimeAsync(0);
  trackHomeRecommendClick({ ...card, itemId: 'c3' });
  await jest.advanceTimersByTimeAsync(10_000);
  // The failed event is sent again, ahead of the two that came later.
  expect(uploads().map((events) => events.map(({ item_id }) => item_id))).toEqual([
    ['c1'],
    ['c1', 'c2', 'c3'],
  ]);
});

test('times that the service refuses are counted anew from its clock, once', async () => {
  const { trackHomeRecommendClick, flushRecommendTrackingQueue, refuse } = start();
  trackHomeRecommendClick(card);
  // Lets the first question about the server's time be answered with the lead of 5 seconds before
  // the answer changes.
  await jest.advanceTimersByTimeAsync(0);
  mockPublicPost.mockImplementation(async () => ({ server_time: Date.now() / 1000 - 100 }));
  mockAuthPost.mockImplementation(refuse(2));
  await flushRecommendTrackingQueue();
  // The same event goes out twice within one flush, first with the old offset and then with the
  // new one. The second refusal brings no third attempt.
  expect(uploads().map((events) => events[0]!.event_time)).toEqual([NOW / 1000 + 5, NOW / 1000 - 100]);

  mockAuthPost.mockReset().mockResolvedValue(null);
  // The refused event was kept, so this flush delivers it and the next has nothing to send.
  await flushRecommendTrackingQueue();
  await flushRecommendTrackingQueue();
  expect(uploads()).toHaveLength(1);
});

test('events wait for a user who must sign in again, and nobody else sends them', async () => {
  const { trackHomeRecommendClick, flushRecommendTrackingQueue, useUserStore, useAuthStore } = start();
  const { setUserId } = useUserStore.getState();
  const { setLoginModalOpen } = useAuthStore.getState();
  trackHomeRecommendClick(card);
  setLoginModalOpen(true);
  await flushRecommendTrackingQueue();
  // Signing out and in again as the same user must not lose the waiting event.
  setUserId(null);
  setUserId('1');
  expect(mockAuthPost).not.toHaveBeenCalled();
  setLoginModalOpen(false);
  await flushRecommendTrackingQueue();
  expect(uploads()).toHaveLength(1);

  trackHomeRecommendClick({ ...card, itemId: 'c2' });
  setUserId(null);
  setUserId('2');
  await flushRecommendTrackingQueue();
  // Still one upload: the second event belongs to user 1 and is not sent under user 2.
  expect(uploads()).toHaveLength(1);
});

test("the server's clock is taken to be read in the middle of the round trip", () => {
  // The middle of the trip is 11 seconds on the device's clock while the server reads 100, which
  // gives 100 + 1 - 12 = 89.
  expect(calculateServerTimeOffsetSec(10_000, 12_000, 100)).toBe(89);
  // 10 + 1.6 is 11.6, and the fraction is cut off.
  expect(getEventTimeSec(10_000, 1.6)).toBe(11);
});
