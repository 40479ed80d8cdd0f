import { File, Paths } from 'expo-file-system';

/**
 * Files that the app can get again, named by their paths inside the app's cache folder. The system may delete
 * them at any time.
 */

export interface CacheFile {
  /** What players and image views open. */
  uri: string;
  size: number;
}

const at = (name: string) => new File(Paths.cache, name);

/** A file in a folder that exists. */
function inFolder(name: string): File {
  const file = at(name);
  file.parentDirectory.create({ intermediates: true, idempotent: true });
  return file;
}

export async function findCacheFile(name: string): Promise<CacheFile | undefined> {
  const file = at(name);
  return file.exists ? { uri: file.uri, size: file.size } : undefined;
}

/** Rejects unless the answer is a success; what had come by then may be left in the file. */
export async function downloadCacheFile(url: string, name: string): Promise<void> {
  await File.downloadFileAsync(url, inFolder(name), { idempotent: true });
}

/** Copies any local file. */
export async function copyToCache(uri: string, name: string): Promise<void> {
  await new File(uri).copy(inFolder(name), { overwrite: true });
}

export async function moveCacheFile(from: string, to: string): Promise<void> {
  await at(from).move(at(to), { overwrite: true });
}

/** Nothing happens when there is no such file. */
export async function deleteCacheFile(name: string): Promise<void> {
  const file = at(name);
  if (file.exists) file.delete();
}

/** For an address from outside, which may name any file of the device. */
export async function isCacheFile(uri: string): Promise<boolean> {
  try {
    return uri.startsWith(Paths.cache.uri) && !decodeURIComponent(uri).includes('..') && new File(uri).exists;
  } catch {
    return false;
  }
}
