import { act, renderHook } from '@testing-library/react';
import { downloadCacheFile, findCacheFile } from '#/platform/files/cacheFiles';
import { cacheVideo, getVideoCacheFileName } from './cacheVideo';
import { getCacheFileName, useCachedVideo } from './useCachedVideo';

/** The sizes of the files that there are. */
const mockFiles = new Map<string, number>();

jest.mock('#/platform/files/cacheFiles', () => ({
  findCacheFile: jest.fn(async (name: string) => {
    const size = mockFiles.get(name);
    return size === undefined ? undefined : { uri: `file:///${name}`, size };
  }),
  downloadCacheFile: jest.fn(),
  moveCacheFile: async (from: string, to: string) => {
    mockFiles.set(to, mockFiles.get(from)!);
    mockFiles.delete(from);
  },
  deleteCacheFile: async (name: string) => void mockFiles.delete(name),
}));

const download = jest.mocked(downloadCacheFile);
const arrives =
  (size = 9) =>
  async (_url: string, name: string) =>
    void mockFiles.set(name, size);

beforeEach(() => {
  mockFiles.clear();
  download.mockReset().mockImplementation(arrives());
  jest.spyOn(console, 'warn').mockReturnValue();
});

const url = 'https://media.test/a/clip.mp4?x=1';
const copy = 'file:///video_cache/clip.mp4';

test('a video is downloaded once, also for two who want it at the same time', async () => {
  expect(await Promise.all([cacheVideo(url), cacheVideo(url)])).toEqual([copy, copy]);
  expect(await cacheVideo(url)).toBe(copy);
  expect(download).toHaveBeenCalledTimes(1);
});

test.each([
  [
    'breaks off',
    async (_: string, name: string) => {
      mockFiles.set(name, 4);
      throw new Error('connection lost');
    },
  ],
  ['is empty', arrives(0)],
])('a download that %s leaves nothing behind, and the next use tries again', async (_, fails) => {
  download.mockImplementationOnce(fails);
  expect(await cacheVideo(url)).toBeNull();
  expect(mockFiles.size).toBe(0);
  expect(await cacheVideo(url)).toBe(copy);
});

test('files are named as earlier versions of the app named them', () => {
  expect(getVideoCacheFileName('ab/')).toBe(`video_${(97 * 31 + 98) * 31 + 47}.mp4`);
  expect(getCacheFileName('a')).toBe(`cached_video_${(0xe40c292c).toString(36)}.mp4`);
  expect(getCacheFileName('https://media.test/clip.webm?x=1.png#t')).toMatch(/\.webm$/);
});

const settle = () => act(async () => {});

test('a video plays from its address at first, and from the copy the next time', async () => {
  const first = renderHook(() => useCachedVideo(url));
  await settle();
  expect(first.result.current.localUri).toBe(url);
  const next = renderHook(() => useCachedVideo(url));
  await settle();
  expect(next.result.current.localUri).toMatch(/^file:/);
});

test('where only a copy will do, nothing plays until it is there, or when it never comes', async () => {
  const options = { preferLocalAfterCache: true };
  download.mockRejectedValueOnce(new Error('offline'));
  const failed = renderHook(() => useCachedVideo(url, options));
  await settle();
  expect(failed.result.current.localUri).toBeNull();

  const { result, rerender } = renderHook(({ enabled }) => useCachedVideo(url, { ...options, enabled }), {
    initialProps: { enabled: false },
  });
  await settle();
  expect(download).toHaveBeenCalledTimes(1);
  rerender({ enabled: true });
  await settle();
  expect(result.current.localUri).toMatch(/^file:/);
});

test('a device whose files cannot be read plays from the address', async () => {
  jest.mocked(findCacheFile).mockRejectedValueOnce(new Error('no access'));
  const { result } = renderHook(() => useCachedVideo(url, { preferLocalAfterCache: true }));
  await settle();
  expect(result.current.localUri).toBe(url);
});
