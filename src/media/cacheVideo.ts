import { loadVideoFile } from './videoFiles';

/** A signed 32-bit hash. */
function hash(text: string): number {
  let value = 0;
  for (let i = 0; i < text.length; i++) value = (Math.imul(value, 31) + text.charCodeAt(i)) | 0;
  return value;
}

/** The file goes by the video's own name: the service never gives one to two videos. */
export const getVideoCacheFileName = (address: string): string =>
  address.split('/').at(-1)!.split('?')[0] || `video_${hash(address)}.mp4`;

/** Gives a video's copy on this device, or null when it can't be had. */
export const cacheVideo = (address: string): Promise<string | null> =>
  loadVideoFile(address, `video_cache/${getVideoCacheFileName(address)}`);
