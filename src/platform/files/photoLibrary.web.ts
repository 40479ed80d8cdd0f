import { findCacheFile } from './cacheFiles';
import { offerDownload } from './offerDownload';

/** A browser saves to its downloads, and asks there if it wants to. */
export const mayWritePhotoLibrary = async (): Promise<boolean> => true;

export async function addToPhotoLibrary(name: string): Promise<void> {
  const file = await findCacheFile(name);
  if (!file) throw new Error(`There is no file ${name}`);
  offerDownload(file.uri, name);
}
