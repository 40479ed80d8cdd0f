/*
 * Checks the arithmetic of the square crop and the way a picture takes into the gallery: into the
 * cache under a generated name, from there into the photo library, then out of the cache. The file
 * and library modules are mocked, so names and calls are checked, not real files.
 */
import { copyToCache, deleteCacheFile, downloadCacheFile } from '#/platform/files/cacheFiles';
import { addToPhotoLibrary, mayWritePhotoLibrary } from '#/platform/files/photoLibrary';
import { calculateSquareCrop } from './calculateSquareCrop';
import { saveImageToStorage } from './pictureFiles';

jest.mock('#/platform/files/cacheFiles');
jest.mock('#/platform/files/photoLibrary');

// `clearAllMocks` forgets the calls but keeps the set answers, so a permission refused in one test
// is granted again here.
beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.mocked(deleteCacheFile).mockResolvedValue();
  jest.mocked(mayWritePhotoLibrary).mockResolvedValue(true);
});

// Near the edge the box's middle is (10, 400), only 10 from the left side, so the square is 20
// wide although the box is 200 high.
test.each([
  ['inside the picture', [1000, 800, 100, 100, 200, 100], { x: 100, y: 50, width: 200, height: 200 }],
  ['near the edge', [1000, 800, 0, 300, 20, 200], { x: 0, y: 390, width: 20, height: 20 }],
  ['larger than the picture', [100, 60, -50, -50, 200, 160], { x: 20, y: 0, width: 60, height: 60 }],
] as const)('the square around a box %s', (_, [...sizes], square) => {
  expect(calculateSquareCrop(...(sizes as Parameters<typeof calculateSquareCrop>))).toEqual(square);
});

// The query is dropped from the name, an address ending in a slash gets `image_` with a number,
// and a name without an extension gets `.jpg`.
test.each([
  ['https://media.test/a/portrait.png?v=2', downloadCacheFile, /^\d+_portrait\.png$/],
  ['https://media.test/a/', downloadCacheFile, /^\d+_image_\d+\.jpg$/],
  ['file:///camera/4711', copyToCache, /^\d+_4711\.jpg$/],
])('%s goes into the gallery under a name of its own', async (address, copy, name) => {
  await saveImageToStorage(address);
  expect(copy).toHaveBeenCalledWith(address, expect.stringMatching(name));
  expect(addToPhotoLibrary).toHaveBeenCalledWith(expect.stringMatching(name), undefined);
  expect(deleteCacheFile).toHaveBeenCalledWith(expect.stringMatching(name));
});

// The failed download is set for one call only, so the second attempt can fail for nothing but the
// refused permission.
test('a picture that did not arrive, or may not be saved, is not called saved', async () => {
  jest.mocked(downloadCacheFile).mockRejectedValueOnce(new Error('404'));
  await expect(saveImageToStorage('https://media.test/a.png')).rejects.toThrow('404');
  jest.mocked(mayWritePhotoLibrary).mockResolvedValue(false);
  await expect(saveImageToStorage('https://media.test/a.png')).rejects.toThrow('Permission denied');
  expect(addToPhotoLibrary).not.toHaveBeenCalled();
});
