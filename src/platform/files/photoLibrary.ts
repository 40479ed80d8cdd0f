import { Album, Asset, requestPermissionsAsync } from 'expo-media-library';
import { findCacheFile } from './cacheFiles';

/** Asks the user if that has not been answered yet. */
export async function mayWritePhotoLibrary(): Promise<boolean> {
  return (await requestPermissionsAsync(true)).granted;
}

/** Puts a copy of a cache file, a picture or a video, into the phone's gallery: into an album, if one is named. */
export async function addToPhotoLibrary(name: string, albumName?: string): Promise<void> {
  const file = await findCacheFile(name);
  if (!file) throw new Error(`There is no file ${name}`);
  if (!albumName) return void (await Asset.create(file.uri));
  // Looking for an album takes the right to read, which older phones may not have given.
  const album = await Album.get(albumName).catch(() => null);
  // An album can't be empty: it is made with its first file.
  await (album ? Asset.create(file.uri, album) : Album.create(albumName, [file.uri]));
}
