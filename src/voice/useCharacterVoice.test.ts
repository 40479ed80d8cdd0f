import { act, renderHook } from '@testing-library/react';
import { authPost } from '#/net/authClient';
import type { VoiceParam } from '#/net/types';
import { setGlobalAudioMuted, stopAllAudio } from './playback';
import { useCharacterVoice } from './useCharacterVoice';

jest.mock('#/net/authClient');
jest.mock('expo-audio', () => ({
  createAudioPlayer: ({ uri }: { uri: string }) => new MockPlayer(uri),
  setAudioModeAsync: async () => {},
}));

let players: MockPlayer[];

class MockPlayer {
  volume = 1;
  isHeard = false;
  report = (_status: object) => {};

  constructor(readonly uri: string) {
    players.push(this);
  }
  addListener(_name: string, report: MockPlayer['report']) {
    this.report = report;
    return { remove() {} };
  }
  play() {
    this.isHeard = true;
    this.report({ playing: true });
  }
  pause() {
    this.isHeard = false;
  }
  get paused() {
    return !this.isHeard;
  }
  remove() {}
  release() {}
}

const heard = () => players.filter((player) => player.isHeard).map((player) => player.uri);
const wait = (time = 1000) => act(() => jest.advanceTimersByTimeAsync(time));
const IDLE = { isLoading: false, isPlaying: false };

/** Its address is its name, and takes so long to come. */
function control(id: string, time = 0) {
  const fetchUrl = () => new Promise<string>((resolve) => setTimeout(resolve, time, id));
  const { result, unmount } = renderHook(() => useCharacterVoice(id, 'Hello', {}, fetchUrl));
  return { result, unmount, tap: () => act(() => void result.current.start()) };
}

beforeEach(() => {
  jest.useFakeTimers();
  stopAllAudio();
  players = [];
});

test.each([
  ['is still being fetched', 500, 10],
  ['is about to start', 0, 50],
  ['plays', 0, 200],
])('the later clip wins over one that %s', async (_case, time, between) => {
  const [a, b] = [control('A', time), control('B')];
  a.tap();
  await wait(between);
  b.tap();
  await wait();
  expect(heard()).toEqual(['B']);
  expect([a.result.current, b.result.current]).toMatchObject([IDLE, { isPlaying: true }]);
});

test('a clip goes on without its control, follows the mute, and ends just before its end', async () => {
  const first = control('A');
  first.tap();
  await wait();
  first.unmount();
  const { result } = control('A');
  expect(result.current.isPlaying).toBe(true);
  setGlobalAudioMuted(true);
  expect(players[0]!.volume).toBe(0);
  setGlobalAudioMuted(false);
  act(() => players[0]!.report({ isLoaded: true, duration: 10, currentTime: 9.95 }));
  expect(result.current).toMatchObject(IDLE);
});

test('a clip shows as playing while it waits for more of its sound, but not while another app has the sound', async () => {
  const { result, tap } = control('A');
  tap();
  await wait();
  const rest = () => act(() => players[0]!.report({ isLoaded: true, duration: 10, currentTime: 3 }));
  rest();
  expect(result.current.isPlaying).toBe(true);
  players[0]!.pause();
  rest();
  expect(result.current).toMatchObject(IDLE);
  act(() => players[0]!.play());
  expect(result.current.isPlaying).toBe(true);
});

test('nothing shows as playing after a request that failed', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const a = control('A');
  a.tap();
  await wait();
  const b = renderHook(() => useCharacterVoice('B', 'Hello', {}, () => Promise.reject(new Error('No gems'))));
  await act(b.result.current.start);
  expect([a.result.current, b.result.current]).toMatchObject([IDLE, IDLE]);
});

test('speech that comes after the chat was closed is not heard', async () => {
  control('A', 500).tap();
  act(stopAllAudio);
  await wait();
  expect(players).toEqual([]);
});

test.each<[VoiceParam, string, object]>([
  [{ voice_id: '', voices: ['3'] }, '/character/speak', { weights: [1], speed: 1 }],
  [{ voice_id: '0', voices: ['3'] }, '/voice/character_speak', { character_id: '42', sequence: '1' }],
])('%j speaks through %s', async (voice, path, body) => {
  jest
    .mocked(authPost)
    .mockReset()
    .mockReturnValue(new Promise(() => {}));
  const { result } = renderHook(() =>
    useCharacterVoice('character:42', 'Hello', voice, undefined, '', '', ''),
  );
  act(() => void result.current.start());
  expect(authPost).toHaveBeenCalledWith(path, expect.objectContaining(body), expect.anything());
});

test('speech is fetched once, and anew when its address has expired', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  jest
    .mocked(authPost)
    .mockReset()
    .mockRejectedValueOnce(new Error('No line'))
    .mockResolvedValue({ audio_url: 'hello.mp3' });
  const { result } = renderHook(() => useCharacterVoice('A', 'Hello', { voice_id: '0' }));
  for (const calls of [1, 2, 2]) {
    act(() => void result.current.start());
    await wait();
    expect(authPost).toHaveBeenCalledTimes(calls);
  }
  // What fails at once is not asked for again and again.
  for (let time = 0; time < 2; time += 1) {
    act(() => players.at(-1)!.report({ error: 'expired' }));
    await wait();
    expect(authPost).toHaveBeenCalledTimes(3);
  }
});
