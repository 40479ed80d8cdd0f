/** Activities are written by hand in a back office: a blank text, or a value of another kind, counts as missing. */
import type { ActivityInfo, Background, LandingComponent, LocalizedText } from '#/campaigns/activityApi';
import { parseDateTimestamp, parseTimestampNumber } from '#/campaigns/activityTimes';
import { isRecord, recordsOf } from '#/lib/shapes';

/**
 * Trimming a blank text leaves an empty string, which is falsy, so callers can chain fallbacks
 * with `??` and needn't test for blanks.
 */
export const getTrimmedString = (value: unknown): string | undefined =>
  (typeof value === 'string' && value.trim()) || undefined;

/**
 * Entries that are blank or no text vanish instead of leaving gaps: ["a", " ", 3] gives ["a"].
 */
export const getTrimmedStringArray = (values: unknown): string[] =>
  Array.isArray(values) ? values.flatMap((value) => getTrimmedString(value) ?? []) : [];

const firstText = (...values: unknown[]): string | undefined => getTrimmedStringArray(values)[0];

/**
 * Entries are searched in order, and within an entry `url` comes before `urls`. A first entry
 * without a usable address doesn't hide the second.
 */
const getFirstBackgroundUrl = (list?: Background[]) =>
  firstText(...recordsOf(list).flatMap(({ url, urls }) => [url, ...getTrimmedStringArray(urls)]));

/**
 * Empty objects and arrays are no content, but the number 0 is, since it is finite. Booleans don't
 * count.
 */
function isContent(value: unknown): boolean {
  if (typeof value === 'object') return !!value && Object.keys(value).length > 0;
  return !!getTrimmedString(value) || Number.isFinite(value);
}

/** A badge alone makes no card of the newer kind. */
export function hasHomeActivityV2Banner({ options }: ActivityInfo): boolean {
  const banner = options?.v2?.banner;
  if (!banner || typeof banner !== 'object') return false;
  return Object.entries(banner).some(
    ([key, value]) => key !== 'badge_text' && key !== 'badgeText' && isContent(value),
  );
}

/**
 * Maps a language code to the names under which its texts may be stored, tried from left to right.
 * Codes and names must be lower case, because both sides are lowered before they are compared.
 */
const languageNames = new Map([
  ['zh', ['chinese', 'simplifiedchinese']],
  ['zh-cn', ['chinese', 'simplifiedchinese']],
  ['zh-tw', ['traditionalchinese']],
  ['pt', ['portuguese']],
  ['pt-br', ['brazilianportuguese', 'portuguese']],
]);

/** In the language, else in English, else in the first language of the alphabet. */
export function resolveLocalizedTextValue(texts: LocalizedText | undefined, language: string): string {
  // Blank translations are dropped before the search, so a blank text in the user's language falls
  // through to English rather than showing nothing.
  const entries = Object.entries(isRecord(texts) ? texts : {})
    .map(([key, text]) => [key.trim(), getTrimmedString(text) ?? ''] as const)
    .filter(([key, text]) => key && text);
  const byName = new Map(entries.map(([key, text]) => [key.toLowerCase(), text]));
  const code = language.trim().toLowerCase();
  // The code itself comes first, then its names, then English: "pt-BR" tries "pt-br",
  // "brazilianportuguese", "portuguese" and "english".
  const name = [code, ...(languageNames.get(code) ?? []), 'english'].find((candidate) =>
    byName.has(candidate),
  );
  // Without a match the lookup uses an empty key, which the filter above has kept out of the map,
  // so the alphabetical fallback takes over. With no texts at all the result is an empty string.
  return byName.get(name ?? '') ?? entries.sort(([one], [other]) => one.localeCompare(other))[0]?.[1] ?? '';
}

export const getLegacyHomeBannerBackgroundUrl = ({ banner }: ActivityInfo): string =>
  getFirstBackgroundUrl(banner?.background_url_list) ?? '';

/**
 * The order here is the order of the pictures on the page, so moving a field changes what users
 * see first.
 */
const picturesOf = (block: LandingComponent): string[] =>
  getTrimmedStringArray([
    block.image_url,
    block.imageUrl,
    block.background_url,
    block.backgroundUrl,
    block.url,
    ...getTrimmedStringArray(block.urls),
    ...getTrimmedStringArray(block.images),
    block.image?.image_url,
  ]);

export function getV2LandingImageUrls({ options }: ActivityInfo): string[] {
  const landing = options?.v2?.landing;
  const backgrounds = getTrimmedStringArray(landing?.background_images);
  // `blocks` is read when `components` is null or missing; an empty `components` list still counts
  // as given.
  const blocks = landing?.components ?? landing?.blocks ?? [];
  if (!Array.isArray(blocks)) return backgrounds;
  // The set drops repeated addresses and keeps the first place of each, with the backgrounds ahead
  // of the blocks' pictures.
  return [...new Set([...backgrounds, ...recordsOf(blocks).flatMap(picturesOf)])];
}

/** Milliseconds. */
export interface EventWindow {
  start?: number;
  end?: number;
}

export const getLegacyEventWindow = ({ info }: ActivityInfo): EventWindow => ({
  start: parseDateTimestamp(info?.start_time),
  end: parseDateTimestamp(info?.end_time),
});

/** What a card of the newer kind shows. */
export function buildHomeActivityBannerCardViewModel(activity: ActivityInfo, language: string) {
  // Each part falls back by itself, so a newer banner that has just a title still shows the older
  // picture. The start and end of the event are also chosen separately and may come from different
  // forms.
  const v2 = activity.options?.v2?.banner ?? {};
  const localized = (texts?: LocalizedText) => resolveLocalizedTextValue(texts, language);
  const legacy = getLegacyEventWindow(activity);
  // `backgroundUrl` and `subtitle` are empty strings when nothing is found, whereas the missing
  // title, label, colour and other pictures are undefined.
  return {
    backgroundUrl:
      firstText(v2.background_image, v2.hero_image_url, v2.heroImage, v2.background_url, v2.backgroundUrl) ??
      getFirstBackgroundUrl(v2.background_url_list) ??
      getLegacyHomeBannerBackgroundUrl(activity),
    headerImageUrl: getTrimmedString(v2.header_image),
    title: firstText(localized(v2.primary_text), v2.title, activity.banner?.description),
    subtitle: localized(v2.secondary_text),
    eventWindow: {
      start: parseTimestampNumber(v2.event_start_time) ?? legacy.start,
      end: parseTimestampNumber(v2.event_end_time) ?? legacy.end,
    },
    ctaLabel: firstText(localized(v2.button?.text), activity.float_button?.description),
    ctaColor: getTrimmedString(v2.button?.style?.background_color),
    ctaImageUrl: getTrimmedString(v2.button?.style?.background_image),
  };
}
