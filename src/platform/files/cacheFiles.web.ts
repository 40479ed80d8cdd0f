import type { CacheFile } from './cacheFiles';

/** A page has no folder of its own: the browser keeps the files, and they go with the page. */
const files = new Map<string, CacheFile>();

function keep(name: string, content: Blob): void {
  const old = files.get(name);
  if (old) URL.revokeObjectURL(old.uri);
  files.set(name, { uri: URL.createObjectURL(content), size: content.size });
}

async function read(url: string): Promise<Blob> {
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`The file could not be loaded: ${answer.status}`);
  return answer.blob();
}

export const findCacheFile = async (name: string): Promise<CacheFile | undefined> => files.get(name);

export const downloadCacheFile = async (url: string, name: string): Promise<void> =>
  keep(name, await read(url));

export const copyToCache = downloadCacheFile;

export async function moveCacheFile(from: string, to: string): Promise<void> {
  const file = files.get(from);
  if (!file) throw new Error(`There is no file ${from}`);
  await deleteCacheFile(to);
  files.delete(from);
  files.set(to, file);
}

export async function deleteCacheFile(name: string): Promise<void> {
  const file = files.get(name);
  if (file) URL.revokeObjectURL(file.uri);
  files.delete(name);
}

/** A page can open no other files than those that it has made or was given. */
export async function isCacheFile(uri: string): Promise<boolean> {
  return uri.startsWith('blob:') && read(uri).then(Boolean, () => false);
}
