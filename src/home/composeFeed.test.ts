import type { ForYouEntry } from '#/net/types';
import {
  areHomeFirstCoversReady,
  composeEntries,
  getFirstCoverKeys,
  getRowKeys,
  getShouldReserveBannerSlot,
  insertBannerPlaceholders,
  isListEnded,
} from './composeFeed';
import { getItemId } from './feedItems';

const character = (id: string, nsfw = false) => ({
  character: { character_id: id, nickname: id, image_url: '', face_url: '', nsfw },
});
const recommended = (id: string, nsfw = false): ForYouEntry => ({
  type: 'character',
  data: character(id, nsfw),
});
const recommendedStory = (id: string): ForYouEntry => ({
  type: 'story',
  data: { story_id: id, title: id, image_url: '', face_url: '' },
});
const game = (id: number) => ({ project_id: id, name: String(id) });

test.each([
  [0, []],
  [1, [1]],
  [2, [2]],
  [3, [2]],
  [23, [2, 24]],
  [45, [2, 24, 46]],
])('among %d entries banners stand at %j', (count, places) => {
  const entries = Array.from({ length: count }, (_, i) => character(`${i}`));
  const shown = insertBannerPlaceholders(entries, true);
  expect(shown.flatMap((item, i) => ('isBanner' in item ? i : []))).toEqual(places);
  expect(shown).toHaveLength(count + places.length);
  expect(insertBannerPlaceholders(entries, false)).toBe(entries);
});

test('a banner keeps its place once it was seen', () => {
  const none = { hasDynamicBanner: false, hasRenderedVisibleBanner: false, isActivityListPending: false };
  expect(getShouldReserveBannerSlot(none)).toBe(false);
  expect(getShouldReserveBannerSlot({ ...none, isActivityListPending: true })).toBe(true);
  expect(getShouldReserveBannerSlot({ ...none, hasRenderedVisibleBanner: true })).toBe(true);
});

test('the entries of the last run come first, each entry once, mature ones only where they are wanted', () => {
  const feed = {
    series: 'For You' as const,
    cached: [recommended('5'), recommended('6', true)],
    pages: [
      [recommended('1'), recommended('5')],
      [recommendedStory('1'), recommended('1')],
    ],
  };
  const ids = (nsfw: boolean) => composeEntries({ ...feed, nsfw }).map(getItemId);
  expect(ids(true)).toEqual(['5', '6', '1', '1']);
  expect(ids(false)).toEqual(['5', '1', '1']);
});

test('an entry of a kind that this version does not know is left out', () => {
  const unknown = [{ type: 'video', data: {} }, { type: 'character' }] as unknown as ForYouEntry[];
  const feed = { series: 'For You' as const, cached: unknown, pages: [unknown], nsfw: false };
  expect(composeEntries(feed)).toEqual([]);
});

test('games may come twice, under keys of their own', () => {
  const page = { items: [game(7), game(8), game(7)], total: 3, page: 0, size: 20, has_more: false };
  const items = composeEntries({ series: 'World', cached: [recommended('1')], pages: [page], nsfw: true });
  expect(getRowKeys(items)).toEqual(['7', '8', '7#1']);
  expect(isListEnded([page])).toBe(true);
});

test('other lists end with an empty page, not with a short one', () => {
  expect(isListEnded([])).toBe(false);
  expect(isListEnded([[recommended('1')]])).toBe(false);
  expect(isListEnded([[recommended('1')], []])).toBe(true);
});

test('the first screen is ready when its covers are seen, one less beside a banner', () => {
  const entries = ['1', '2', '3', '4', '5'].map((id) => recommended(id));
  const coverKeys = getFirstCoverKeys(entries);
  expect(coverKeys).toEqual(['character-1', 'character-2', 'character-3', 'character-4']);
  expect(getFirstCoverKeys(insertBannerPlaceholders(entries, true))).toEqual(coverKeys.slice(0, 3));
  expect(areHomeFirstCoversReady({ coverKeys, settledCoverKeys: new Set(coverKeys.slice(1)) })).toBe(false);
  expect(areHomeFirstCoversReady({ coverKeys, settledCoverKeys: new Set(coverKeys) })).toBe(true);
  expect(areHomeFirstCoversReady({ coverKeys: [], settledCoverKeys: new Set() })).toBe(false);
});
