import type { SimulatorGamePage } from '#/games/simulatorGameApi';
import { unionBy } from '#/lib/lists';
import type { HomeSeries } from '#/net/appConstants';
import type { CharacterEntry, ForYouEntry, StoryInfo } from '#/net/types';
import { type BannerPlaceholder, getHomeCoverTrackingKey, getItemId, type HomeFeedItem } from './feedItems';

export type Series = keyof typeof HomeSeries;

/** What one request of a series answers with. */
export type FeedPage = ForYouEntry[] | CharacterEntry[] | StoryInfo[] | SimulatorGamePage;

export const BANNER_INSERT_START_INDEX = 2;
/** Even, so that every banner begins a row of the two columns. */
export const BANNER_INSERT_INTERVAL = 22;

export const createBannerPlaceholder = (bannerIndex: number): BannerPlaceholder => ({
  isBanner: true,
  bannerIndex,
  character: { character_id: `banner-${bannerIndex}`, nickname: '' },
});

/** Puts a banner's place behind the second entry and then into every eleventh row; a short list ends with one. */
export function insertBannerPlaceholders<Item>(
  entries: Item[],
  reserve: boolean,
): (Item | BannerPlaceholder)[] {
  if (!reserve || entries.length === 0) return entries;
  const shown: (Item | BannerPlaceholder)[] = [];
  let banners = 0;
  const placeBanner = () => {
    if (shown.length !== BANNER_INSERT_START_INDEX + BANNER_INSERT_INTERVAL * banners) return;
    shown.push(createBannerPlaceholder(banners));
    banners += 1;
  };
  for (const entry of entries) {
    placeBanner();
    shown.push(entry);
  }
  placeBanner();
  if (banners === 0) shown.push(createBannerPlaceholder(0));
  return shown;
}

interface BannerState {
  /** A banner is on display now. */
  hasDynamicBanner: boolean;
  /** One was, since the screen exists: its place stays, so that the cards don't move. */
  hasRenderedVisibleBanner: boolean;
  isActivityListPending: boolean;
}

export const getShouldReserveBannerSlot = (state: BannerState): boolean =>
  state.hasDynamicBanner || state.hasRenderedVisibleBanner || state.isActivityListPending;

const isMature = (entry: ForYouEntry): boolean =>
  Boolean(entry.type === 'story' ? entry.data.nsfw : entry.data?.character?.nsfw);

const isGamePage = (page: FeedPage): page is SimulatorGamePage => !Array.isArray(page);

interface Feed {
  series: Series;
  pages: FeedPage[];
  /** The end of the last run's recommended feed, shown ahead of the new one. */
  cached: ForYouEntry[];
  nsfw: boolean;
}

/** The entries of a series, each of them once. */
export function composeEntries({ series, pages, cached, nsfw }: Feed): HomeFeedItem[] {
  const entries = pages.flatMap<HomeFeedItem>((page) => (isGamePage(page) ? (page.items ?? []) : page));
  if (series === 'World') return entries;
  const first = series === 'For You' ? cached.filter((entry) => nsfw || !isMature(entry)) : [];
  return unionBy<HomeFeedItem>(first, entries, (item: HomeFeedItem) =>
    getItemId(item) ? getHomeCoverTrackingKey(item) : undefined,
  );
}

/** A key for each row. Games may come twice, and only the second gets another key than its id. */
export function getRowKeys(items: HomeFeedItem[]): string[] {
  const seen = new Map<string, number>();
  return items.map((item) => {
    const id = getItemId(item);
    const repeats = seen.get(id) ?? 0;
    seen.set(id, repeats + 1);
    return repeats ? `${id}#${repeats}` : id;
  });
}

/** Only an empty page ends a list; games say it themselves. */
export function isListEnded(pages: FeedPage[]): boolean {
  const last = pages.at(-1);
  if (!last) return false;
  return isGamePage(last) ? !last.has_more : last.length === 0;
}

export const HOME_FIRST_SCREEN_COVER_COUNT = 4;

/** The covers that stand on the first screen: it counts as usable once they are seen. */
export function getFirstCoverKeys(items: HomeFeedItem[]): string[] {
  const hasBanner = items.slice(0, HOME_FIRST_SCREEN_COVER_COUNT).some((item) => 'isBanner' in item);
  const keys: string[] = [];
  for (const item of items) {
    if (keys.length === HOME_FIRST_SCREEN_COVER_COUNT - (hasBanner ? 1 : 0)) break;
    const key = getHomeCoverTrackingKey(item);
    if (key) keys.push(key);
  }
  return keys;
}

export const areHomeFirstCoversReady = (covers: {
  coverKeys: string[];
  settledCoverKeys: ReadonlySet<string>;
}): boolean =>
  covers.coverKeys.length > 0 && covers.coverKeys.every((key) => covers.settledCoverKeys.has(key));
