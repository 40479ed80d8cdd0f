import { runShared } from '#/lib/runShared';
import {
  deleteCacheFile,
  downloadCacheFile,
  findCacheFile,
  moveCacheFile,
} from '#/platform/files/cacheFiles';

/**
 * Copies of remote videos on this device. A download lands under a name of its own and takes the final one only
 * when it is whole: a file under its final name can be played.
 */

/** The copy's address, or null without a usable one. */
export async function findVideoFile(name: string): Promise<string | null> {
  const file = await findCacheFile(name);
  if (!file) return null;
  // The size is not always known.
  if (!(file.size <= 0)) return file.uri;
  await deleteCacheFile(name);
  return null;
}

async function download(url: string, name: string): Promise<string | null> {
  const unfinished = `${name}.downloading`;
  try {
    const known = await findVideoFile(name);
    if (known) return known;
    await deleteCacheFile(unfinished);
    await downloadCacheFile(url, unfinished);
    if (!(await findVideoFile(unfinished))) return null;
    await moveCacheFile(unfinished, name);
    return await findVideoFile(name);
  } catch (error) {
    console.warn('Video cache error:', error);
    await deleteCacheFile(unfinished).catch(() => {});
    return null;
  }
}

/** Gives the copy, downloaded where there is none; null when that fails. Never rejects. */
export const loadVideoFile = (url: string, name: string): Promise<string | null> =>
  runShared(`video ${name}`, () => download(url, name));
