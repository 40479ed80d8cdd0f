import { conversationOf } from '#/chat/core/Conversation';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { unsentLru } from '#/chatdata/state/unsentMessages';
import { type CinemaStreamCallbacks, startCinemaStream } from '#/interactive/cinemaApi';
import { useUserStore } from '#/stores/useUserStore';
import { findWrittenRound } from './findWrittenRound';
import { Scene } from './Scene';

jest.mock('#/interactive/cinemaApi');
jest.mock('./findWrittenRound');
jest.mock('#/net/logFailure');
jest.mock('#/chat/core/streamReply', () => ({ streamReply: () => new Promise(() => {}) }));
jest.useFakeTimers();

const streams = jest.mocked(startCinemaStream);
const sent = () => streams.mock.calls.map(([, content]) => content);
const wait = (ms: number) => jest.advanceTimersByTime(ms);
/** In which two choices, and the entry for a line of one's own, come up. */
const FADE_MS = 550;
let scene: Scene;
const now = () => scene.state.getState();
const offered = () => now().choicesPhase === 'entering' && now().choices.map(({ content }) => content);

beforeEach(() => {
  streams.mockClear();
  scene = new Scene('7', { onMove() {}, onRoundSent() {}, onGems() {} });
  scene.enterRound('Dusk.\nA: Stay\nB: Go', false);
  scene.closeRecap();
  wait(FADE_MS);
});
afterEach(() => scene.close());

const touch = (pageY: number) => scene.touch({ pageX: 180, pageY, timestamp: performance.now() });

/** A tap where the first choice comes up: until then it reaches the scene. */
function tap(): void {
  touch(300);
  if (now().canPick) scene.pick(0);
  else scene.tap();
}

/** Picks, and waits until the user's line has gone. */
function play(script: string): CinemaStreamCallbacks {
  scene.pick(0);
  wait(1300);
  const stream = streams.mock.lastCall![2];
  stream.onMessage(script);
  wait(1500);
  return stream;
}

test('of quick taps the last choice counts, however often it is tapped, and none after the round is sent', () => {
  for (const selection of [0, 'custom', 1, 1, 0] as const) {
    scene.pick(selection);
    wait(selection === 1 ? 700 : 500);
  }
  wait(5000);
  expect(sent()).toEqual(['Go']);
  expect(now().inputPhase).toBe('hidden');
});

test.each([300, 1000])('a finger that taps on every %d ms picks only what it can have seen', (rhythm) => {
  const stream = play('<voiceover>One</voiceover><voiceover>Two</voiceover><option>On</option>');
  stream.onComplete(0);
  const tapUntil = (isReached: () => boolean) => {
    while (!isReached()) {
      tap();
      wait(rhythm);
    }
  };
  tapUntil(() => !!offered());
  const comeUp = Date.now();
  tapUntil(() => Date.now() - comeUp > 1500);
  expect(offered()).toEqual(['On']);
  tapUntil(() => Date.now() - comeUp > 5000);
  expect(sent()).toEqual(['Stay', 'On']);
});

test('a finger that had rested picks while the last choices still come up', () => {
  scene.setAutoplay(true);
  play('<voiceover>One</voiceover><option>On</option>').onComplete(0);
  while (!offered()) wait(10);
  for (const pause of [200, 1300]) {
    tap();
    wait(pause);
  }
  expect(sent()).toEqual(['Stay', 'On']);
});

test.each([
  ['reviewed when the finger has moved on to that', 450, true],
  ['not reviewed by a finger that taps on', 220, false],
])('soon after a tap the story is %s', (_, y, isReviewMode) => {
  play('<voiceover>One</voiceover><voiceover>Two</voiceover>').onComplete(0);
  touch(200);
  scene.tap();
  wait(300);
  touch(y);
  scene.startReview();
  expect(now().isReviewMode).toBe(isReviewMode);
});

test('a line is sent once and trimmed, and kept when it was sent in vain; a blank one is not sent', () => {
  scene.pick('custom');
  wait(1300);
  expect([' ', ' Hi ', 'Hi'].map((line) => scene.sendCustomInput(line))).toEqual([false, true, false]);
  wait(1500);
  expect(sent()).toEqual(['Hi']);
  streams.mock.lastCall![2].onFailure(true);
  expect(scene.unansweredLine).toBe('Hi');
});

function emptyChat() {
  const rows = getMsgCache('7');
  unsentLru.clear();
  rows.setState(rows.getInitialState(), true);
  return rows;
}

test.each([
  ['is sent in the chat when the scene is left before it was', 500, 'pending'],
  ['waits in the chat when the scene is left before an answer', 1500, 'failed'],
])('a line %s', (_, ms, status) => {
  const rows = emptyChat();
  scene.pick('custom');
  wait(1300);
  scene.sendCustomInput('Hi');
  wait(ms);
  scene.close();
  expect(Object.values(rows.getState().messages)).toMatchObject([{ content: 'Hi', status }]);
});

test('a line that the chat is too busy for waits there', () => {
  const rows = emptyChat();
  void conversationOf({ chatKey: '7', isStory: false }).handleSend('Hello');
  scene.pick('custom');
  wait(1300);
  scene.sendCustomInput('Hi');
  scene.close();
  expect(Object.values(rows.getState().messages)).toContainEqual(
    expect.objectContaining({ content: 'Hi', status: 'failed' }),
  );
});

test.each([
  [
    'that the service has told of stands in the chat once',
    () =>
      getMsgCache('7')
        .getState()
        .addOrUpdateMessages([{ sequence: '2', sender_type: 'user', content: 'Hi' }]),
    1,
  ],
  ['is not left to the next user', () => useUserStore.setState({ userId: 'another' }), 0],
])('a line %s', (_, happen, count) => {
  const rows = emptyChat();
  scene.pick('custom');
  wait(1300);
  scene.sendCustomInput('Hi');
  wait(1500);
  happen();
  scene.close();
  expect(Object.values(rows.getState().messages)).toHaveLength(count);
});

test('a round can be reviewed only once it is whole', () => {
  const stream = play('<voiceover>One</voiceover><voiceover>Two</voiceover>');
  wait(100);
  scene.startReview();
  expect(now().isReviewMode).toBe(false);
  stream.onComplete(0);
  scene.startReview();
  expect(now()).toMatchObject({ isReviewMode: true, segments: [{ content: 'One' }, { content: 'Two' }] });
});

test.each([
  [
    'segments that were never closed',
    '<voiceover>I <3 you</voiceover><option>On</option><dialog>Ada: Cut sh',
  ],
  ['no segment', '<option>On</option><option> </option>'],
])('autoplay reaches the choices of a round with %s, and rests', (_, script) => {
  scene.setAutoplay(true);
  play(script).onComplete(0);
  wait(4000);
  expect(offered()).toEqual(['On']);
  expect(jest.getTimerCount()).toBe(0);
});

test('a tap past the last segment waits for the next; a review ends in the same choices', () => {
  const stream = play('<voiceover>One</voiceover>');
  scene.tap();
  wait(5000);
  stream.onMessage('<voiceover>Two</voiceover><option>On</option>');
  stream.onComplete(0);
  wait(600);
  expect(now().segmentIndex).toBe(1);
  scene.startReview();
  expect(now()).toMatchObject({ segmentIndex: 0, revealedTokenCount: 0 });
  scene.setAutoplay(true);
  wait(2400);
  expect(offered()).toEqual(['On']);
});

test('the background holds a sentence, a reloaded history changes nothing, a failure brings the choices back', () => {
  const stream = play(`<voiceover>${'word '.repeat(100)}`);
  const { revealedTokenCount } = now();
  scene.setAppActive(false);
  scene.enterRound('Another', false);
  wait(9000);
  scene.setAppActive(true);
  wait(30);
  expect(now().revealedTokenCount).toBe(revealedTokenCount + 1);
  stream.onFailure(true);
  expect(offered()).toEqual(['Stay', 'Go']);
});

test('a move that is made again, and lost, is not answered by the round before', async () => {
  const round = '<voiceover>One</voiceover><option>Stay</option>';
  scene.setAutoplay(true);
  play(round).onComplete(0);
  wait(4000);
  jest.mocked(findWrittenRound).mockResolvedValueOnce({ script: round });
  scene.pick(0);
  wait(1300);
  streams.mock.lastCall![2].onFailure(false);
  await jest.advanceTimersByTimeAsync(0);
  expect(now().isRecapOpen).toBe(false);
  expect(offered()).toEqual(['Stay']);
});

test('a round that nobody has written is not waited for again', async () => {
  jest.mocked(findWrittenRound).mockClear().mockResolvedValueOnce({ script: undefined });
  scene.pick(0);
  wait(1300);
  streams.mock.lastCall![2].onFailure(false);
  await jest.advanceTimersByTimeAsync(FADE_MS);
  scene.pick(1);
  wait(1300);
  expect(sent()).toEqual(['Stay', 'Go']);
  expect(findWrittenRound).toHaveBeenCalledTimes(1);
});

test.each([
  ['it never arrived', {}, ['Stay', 'Go']],
  ['it was written', { script: 'Dawn.\nA: On' }, ['Stay']],
])('what became of a lost round is known before anything else is sent: %s', async (_, round, moves) => {
  const look = jest
    .mocked(findWrittenRound)
    .mockRejectedValueOnce('offline')
    .mockRejectedValueOnce('offline');
  scene.pick(0);
  wait(1300);
  streams.mock.lastCall![2].onFailure(false);
  await jest.advanceTimersByTimeAsync(FADE_MS);
  scene.pick(1);
  await jest.advanceTimersByTimeAsync(1300);
  expect(offered()).toEqual(['Stay', 'Go']);
  expect(sent()).toEqual(['Stay']);
  look.mockResolvedValueOnce(round);
  wait(FADE_MS);
  scene.pick(1);
  await jest.advanceTimersByTimeAsync(1300);
  expect(sent()).toEqual(moves);
  expect(now().isRecapOpen).toBe('script' in round);
});
