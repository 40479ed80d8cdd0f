import { toFileName } from '#/lib/toFileName';
import { logFailure } from '#/net/logFailure';
import { copyToCache, deleteCacheFile, downloadCacheFile } from '#/platform/files/cacheFiles';
import { getFileType } from '#/platform/files/files';
import { addToPhotoLibrary, mayWritePhotoLibrary } from '#/platform/files/photoLibrary';

export type MediaKind = 'image' | 'video';

/** The user does not let the app add to the phone's gallery. */
export class PhotoPermissionError extends Error {
  constructor() {
    super('Permission denied');
  }
}

export async function askForPhotoLibrary(): Promise<void> {
  if (!(await mayWritePhotoLibrary())) throw new PhotoPermissionError();
}

export const isRemote = (address: string): boolean => /^https?:\/\//.test(address);

/** A name for a copy: never used before, and ending as the file's own does, for the gallery goes by that. */
export async function copyName(source: string, kind: MediaKind): Promise<string> {
  const path = isRemote(source) ? source.replace(/[?#].*$/, '') : source;
  const name = toFileName(path.slice(path.lastIndexOf('/') + 1)) || `${kind}_${Date.now()}`;
  if (name.includes('.')) return `${Date.now()}_${name}`;
  // A browser's own files have a type, but no name.
  const type = source.startsWith('blob:') ? await getFileType(source) : '';
  return `${Date.now()}_${name}.${/\/(png|gif|webp|webm)$/.exec(type)?.[1] ?? (kind === 'video' ? 'mp4' : 'jpg')}`;
}

interface Options {
  /** Without one the file goes to the gallery's usual place. */
  album?: string;
  /** In place of the source's own name. */
  name?: string;
}

/** Puts a local or remote picture or video into the phone's gallery. An answer that is no success rejects. */
export async function saveMediaToStorage(
  source: string,
  kind: MediaKind,
  options: Options = {},
): Promise<void> {
  await askForPhotoLibrary();
  const name = options.name ?? (await copyName(source, kind));
  try {
    await (isRemote(source) ? downloadCacheFile : copyToCache)(source, name);
    await addToPhotoLibrary(name, options.album);
  } catch (error) {
    logFailure('Failed to save media:', error);
    throw error;
  } finally {
    await deleteCacheFile(name).catch((error) => console.warn('Failed to cleanup temp file:', error));
  }
}
