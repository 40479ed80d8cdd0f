import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { findCacheFile } from './cacheFiles';

/** Asks the user if that has not been answered yet. */
export async function mayWritePhotoLibrary(): Promise<boolean> {
  return (await requestPermissionsAsync(true)).granted;
}

/** Puts a copy of a cache file, a picture or a video, into the phone's gallery. */
export async function addToPhotoLibrary(name: string): Promise<void> {
  const file = await findCacheFile(name);
  if (!file) throw new Error(`There is no file ${name}`);
  await Asset.create(file.uri);
}
