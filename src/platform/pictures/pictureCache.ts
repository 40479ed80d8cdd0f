import { Image } from 'expo-image';

/** The local copy of a picture that image views have loaded, if it is still there. */
export async function findCachedPicture(url: string): Promise<string | undefined> {
  const path = await Image.getCachePathAsync(url);
  return path ? `file://${path}` : undefined;
}
