import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';
import { Image } from 'expo-image';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { copyToCache, downloadCacheFile, findCacheFile } from '#/platform/files/cacheFiles';
import { getFileSize } from '#/platform/files/files';
import { measurePicture } from '#/platform/pictures/measurePicture';
import { findCachedPicture } from '#/platform/pictures/pictureCache';
import type { Rectangle } from './calculateSquareCrop';
import { askForPhotoLibrary, copyName, isRemote, saveMediaToStorage } from './saveMediaToStorage';

/** Pictures as files: their sizes, crops, copies, and the way into the phone's gallery. */

const MOST_PREFETCHES = 4;
const JPEG_QUALITY = 0.9;

/** The local copy of a remote picture, loaded first where there is none. */
export async function getImagePath(address: string): Promise<string> {
  if (!address) throw new Error('get image path error: imageUrl is empty');
  for (let prefetches = 0; ; prefetches++) {
    const path = await findCachedPicture(address);
    if (path) return path;
    if (prefetches === MOST_PREFETCHES) throw new Error('Please try again later');
    await Image.prefetch(address, 'disk');
  }
}

/** Where a local or remote picture can be read. */
export const toLocalPicture = async (address: string): Promise<string> =>
  isRemote(address) ? getImagePath(address) : address;

export interface Size {
  width: number;
  height: number;
}

export async function getImageSize(address: string): Promise<Size> {
  const path = await toLocalPicture(address);
  try {
    return await measurePicture(path);
  } catch (error) {
    console.warn('A picture could not be opened:', error);
    throw new Error('Failed to get image size');
  }
}

/**
 * Cuts a rectangle out of a picture; gives the file. The key names the picture, whatever its address is now: the
 * same cut of it is made once.
 */
export async function cropImage(address: string, area: Rectangle, key: string): Promise<string> {
  const { x, y, width, height } = area;
  const digest = await digestStringAsync(CryptoDigestAlgorithm.SHA256, key);
  const name = `crop_${[digest, x, y, width, height].join('_')}.png`;
  const known = await findCacheFile(name);
  if (known) return known.uri;
  const picture = await ImageManipulator.manipulate(await getImagePath(address))
    .crop({ originX: x, originY: y, width, height })
    .renderAsync();
  await copyToCache((await picture.saveAsync({ format: SaveFormat.PNG })).uri, name);
  return (await findCacheFile(name))!.uri;
}

/** In bytes; 0 when there is no such file. */
export async function getImageDataSize(path: string): Promise<number> {
  try {
    return (await getFileSize(path)) || 0;
  } catch (error) {
    console.warn('Failed to get the size of a picture file:', error);
    return 0;
  }
}

/** Writes a local picture anew as a JPEG of the same size. When that fails, the picture serves as it is. */
export async function compressImageNew(address: string): Promise<string> {
  try {
    const picture = await ImageManipulator.manipulate(address).renderAsync();
    return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: JPEG_QUALITY })).uri;
  } catch (error) {
    console.warn('Failed to compress a picture:', error);
    return address;
  }
}

/** A local copy of a remote picture; local ones are given back as they are. */
export async function preloadImage(address: string): Promise<string> {
  if (!isRemote(address)) return address;
  await askForPhotoLibrary();
  const name = await copyName(address, 'image');
  await downloadCacheFile(address, name);
  return (await findCacheFile(name))!.uri;
}

/** Puts a local or remote picture into the phone's gallery. */
export const saveImageToStorage = (address: string): Promise<void> => saveMediaToStorage(address, 'image');
