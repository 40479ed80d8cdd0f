/** The card that the user would have seen next: the next start opens on it. It is the device's, whoever signs in. */
import { keptShort } from '#/lib/cutText';
import { logFailure } from '#/net/logFailure';
import { toCharacterEntries } from '#/net/records';
import { getKeyValueStore } from '#/platform/storage/keyValueStore';
import { clearWithFailedPage } from '#/stores/userData';
import { type FeedMedia, toFeedMediaItem } from './feedMedia';
import type { ShowcaseFilters } from './showcaseApi';

const KEY = 'showcaseNextItemCache';
const store = getKeyValueStore('showcase-next-item-cache');
clearWithFailedPage(() => store.clear());

/** The same for filters that ask for the same cards. */
export const signatureOf = ({
  nsfw,
  gender,
  language_code,
  tag_ids = [],
  content_type,
}: ShowcaseFilters): string =>
  JSON.stringify({
    nsfw,
    gender,
    languageCode: language_code,
    tagIds: [...tag_ids].sort(),
    contentType: content_type ?? null,
  });

function read(): { signature?: string; item?: FeedMedia } | null {
  try {
    return JSON.parse(store.getString(KEY) ?? 'null');
  } catch (error) {
    logFailure('Failed to parse showcaseNextItemCache:', error);
    return null;
  }
}

export function getCache(signature: string): FeedMedia | null {
  const entry = read();
  if (entry?.signature !== signature || !entry.item) return null;
  const [source] = toCharacterEntries([entry.item.preloadSource]);
  return source?.character.character_id ? toFeedMediaItem(source) : null;
}

export function setCache(signature: string, item: FeedMedia): void {
  store.set(KEY, JSON.stringify({ signature, cachedAt: Date.now(), item }, keptShort));
}

/** What was written under other filters stays. */
export function clearCache(signature: string): void {
  if (read()?.signature === signature) store.remove(KEY);
}
