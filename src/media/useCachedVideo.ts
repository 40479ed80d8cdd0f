import { useAskedAnew } from '#/lib/useAskedAnew';
import { findVideoFile, loadVideoFile } from './videoFiles';

/** FNV-1a over the text's UTF-16 units, in base 36. */
function hash(text: string): string {
  let value = 2166136261;
  for (let i = 0; i < text.length; i++) value = Math.imul(value ^ text.charCodeAt(i), 16777619);
  return (value >>> 0).toString(36);
}

export function getCacheFileName(address: string): string {
  const extension = /\.[a-z\d]{2,8}$/i.exec(address.split('?')[0]!.split('#')[0]!)?.[0] ?? '.mp4';
  return `cached_video_${hash(address)}${extension}`;
}

interface Options {
  /** Gives only copies, once they are there: for places that have something else to show meanwhile. */
  preferLocalAfterCache?: boolean;
  enabled?: boolean;
}

/**
 * What to play for a remote video: its copy on this device, or the address itself while the copy for the next
 * time is being loaded. Null while there is nothing to play.
 */
export function useCachedVideo(
  address: string | null | undefined,
  { preferLocalAfterCache = false, enabled = true }: Options = {},
): { localUri: string | null } {
  const wanted = enabled && address ? address : null;
  const { data, error } = useAskedAnew(
    wanted,
    async (remote) => {
      const name = getCacheFileName(remote);
      const known = await findVideoFile(name);
      if (known) return known;
      const copy = loadVideoFile(remote, name);
      // A video that is playing is not exchanged for its copy.
      return preferLocalAfterCache ? copy : remote;
    },
    { onError: (error) => console.warn('Video cache error:', error) },
  );
  return { localUri: (error ? wanted : data) ?? null };
}
