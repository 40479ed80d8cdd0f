import { type LoadListener, loadVideoAhead } from '#/platform/pictures/loadVideoAhead';
import { getPlayerForUrl, isVideoReady, preloadVideos } from './videoPlayerPool';

jest.mock('expo-video', () => ({ createVideoPlayer: () => ({}) }));
jest.mock('#/platform/pictures/loadVideoAhead');

const url = (number: number) => `https://media.test/${number}.mp4`;

test('eight videos stay loaded; the least recently used and the broken ones give up player and listener', () => {
  const listening = new Map<string, LoadListener>();
  jest.mocked(loadVideoAhead).mockImplementation((_, address, listener) => {
    listening.set(address, listener);
    return () => listening.delete(address);
  });

  preloadVideos([1, 2, 3, 4, 5, 6, 7, 8, 1].map(url));
  expect(loadVideoAhead).toHaveBeenCalledTimes(8);
  listening.get(url(2))!.onReady();
  expect(isVideoReady(url(2))).toBe(true);

  getPlayerForUrl(url(1));
  preloadVideos([url(9)]);
  expect([getPlayerForUrl(url(2)), isVideoReady(url(2))]).toEqual([null, false]);

  const broken = getPlayerForUrl(url(5));
  listening.get(url(5))!.onError();
  preloadVideos([url(10)]);
  expect(getPlayerForUrl(url(10))).toBe(broken);
  expect([...listening.keys()]).toEqual([1, 3, 4, 6, 7, 8, 9, 10].map(url));
});
