import type { ImageRequireSource } from 'react-native';
import type { TagInfo } from '#/account/types';
import type { TagRecord } from '#/net/types';

/** A tag as the app keeps it, or as the server sends it. */
type Tag = TagInfo | TagRecord;

interface IconDisplay {
  iconRenderKind: 'none' | 'emoji' | 'image-uri' | 'lottie-uri' | 'lottie-module';
  /** The emoji, an address, or the name of one of the app's own animations ("lottie-module"). */
  iconSource: string | null;
}

export interface WatermarkDisplay {
  watermarkRenderKind: 'none' | 'module' | 'uri';
  watermarkSource: ImageRequireSource | string | null;
}

/** How a tag is shown. */
export interface TagDisplay extends IconDisplay, WatermarkDisplay {
  /** Absent when there is no tag. */
  id?: string;
  label: string;
  /** Empty: the colour of the text around it. */
  textColor: string;
  showBadgeDot: boolean;
  isNew: boolean;
  isEvent: boolean;
}

const noIcon: IconDisplay = { iconRenderKind: 'none', iconSource: null };
const noWatermark: WatermarkDisplay = { watermarkRenderKind: 'none', watermarkSource: null };

export const EMPTY_TAG_DISPLAY: TagDisplay = {
  label: '',
  ...noIcon,
  textColor: '',
  ...noWatermark,
  showBadgeDot: false,
  isNew: false,
  isEvent: false,
};

/** Letters and digits only, so that "Halloween 2025" and "halloween-2025" are the same tag. */
const normalize = (text = ''): string => text.toLowerCase().replace(/[^a-z0-9]/g, '');

const watermark = (source: ImageRequireSource): WatermarkDisplay => ({
  watermarkRenderKind: 'module',
  watermarkSource: source,
});

/** The look of tags that are older than the server's settings for it. */
const legacyTags: (IconDisplay & WatermarkDisplay & { key: string; textColor: string })[] = [
  {
    key: 'halloween2025',
    iconRenderKind: 'lottie-module',
    iconSource: 'Halloween2025TagAnimation',
    textColor: 'rgba(215,210,52,1)',
    ...watermark(require('#/assets/images/watermarks/Halloween2025Watermark.png')),
  },
  {
    key: 'christmas2025',
    iconRenderKind: 'lottie-module',
    iconSource: 'Christmas2025TagAnimation',
    textColor: '#D7D234',
    ...watermark(require('#/assets/images/watermarks/Christmas2025Watermark.png')),
  },
  {
    key: 'valentines2026',
    iconRenderKind: 'lottie-module',
    iconSource: 'Valentines2026TagAnimation',
    textColor: '#FD7AA1',
    ...watermark(require('#/assets/images/watermarks/Valentines2026Watermark.png')),
  },
  {
    key: 'underthemask',
    iconRenderKind: 'emoji',
    iconSource: '🎭',
    textColor: '#D7D234',
    ...noWatermark,
  },
  { key: 'brewingcoding', iconRenderKind: 'emoji', iconSource: '💻', textColor: '#34C759', ...noWatermark },
  {
    key: 'newstart',
    iconRenderKind: 'emoji',
    iconSource: '🌱',
    textColor: '#72C761',
    ...watermark(require('#/assets/images/watermarks/NewStartWatermark.png')),
  },
];

/** Keys of the tags that nobody may give to a new character any more. */
const CREATE_CHARACTER_HIDDEN_TAGS = new Set(['easter2026']);

const tagId = (tag: Tag): string => ('tag' in tag ? tag.id : tag.tag_id);

const nameKeys = (tag: Tag): string[] =>
  ('tag' in tag ? [tag.tag] : [tag.desc, tag.alias]).map(normalize).filter(Boolean);

/** The tag's row by its id, else the first row that one of its names gives. */
function findLegacyTag(tag: Tag) {
  const idKey = normalize(tagId(tag));
  const names = nameKeys(tag);
  return legacyTags.find(({ key }) => key === idKey) ?? legacyTags.find(({ key }) => names.includes(key));
}

function assetIcon(address: string): IconDisplay {
  return {
    iconRenderKind: /\.json([?#].*)?$/i.test(address) ? 'lottie-uri' : 'image-uri',
    iconSource: address,
  };
}

/** The icon that the server sets, if it does. */
function configuredIcon({ icon_type, icon_value }: Tag): IconDisplay | undefined {
  const value = icon_value?.trim();
  if (!value) return undefined;
  if (icon_type === 'none') return noIcon;
  const isAddress = /^(https?:\/\/|\/)|\.(png|jpe?g|gif|webp|svg|json)([?#].*)?$/i.test(value);
  if (icon_type === 'asset' || (icon_type !== 'emoji' && isAddress)) return assetIcon(value);
  return { iconRenderKind: 'emoji', iconSource: value };
}

function configuredWatermark({ watermark_url }: Tag): WatermarkDisplay | undefined {
  const address = watermark_url?.trim();
  return address ? { watermarkRenderKind: 'uri', watermarkSource: address } : undefined;
}

export function getTagLabel(tag: Tag | null | undefined): string {
  if (!tag) return '';
  return ('tag' in tag ? tag.tag : tag.desc || tag.alias) || '';
}

/** Icon, watermark and colour come from the server's settings, each by itself else from the built-in look. */
export function resolveTagDisplay(tag: Tag | null | undefined): TagDisplay {
  if (!tag) return EMPTY_TAG_DISPLAY;
  const legacy = findLegacyTag(tag);
  const { iconRenderKind, iconSource } = configuredIcon(tag) ?? legacy ?? noIcon;
  const { watermarkRenderKind, watermarkSource } = configuredWatermark(tag) ?? legacy ?? noWatermark;
  return {
    id: tagId(tag),
    label: getTagLabel(tag),
    iconRenderKind,
    iconSource,
    textColor: tag.text_color || legacy?.textColor || '',
    watermarkRenderKind,
    watermarkSource,
    showBadgeDot: Boolean(tag.show_badge_dot),
    isNew: Boolean('tag' in tag ? tag.isNew : tag.is_new),
    isEvent: Boolean('tag' in tag ? tag.isEvent : tag.is_event),
  };
}

export const findTagById = (id: string, tags: TagInfo[] | undefined): TagInfo | undefined =>
  tags?.find((tag) => tag.id === id);

export const resolveTagDisplayById = (id: string, tags: TagInfo[] | undefined): TagDisplay =>
  resolveTagDisplay(findTagById(id, tags));

/** The configured tags that the ids name, in the ids' order. */
export function resolveTagDisplaysByIds(ids: string[] | undefined, tags: TagInfo[] | undefined): TagInfo[] {
  return (ids ?? []).flatMap((id) => findTagById(id, tags) ?? []);
}

/** The first watermark among the tags. */
export function resolveTagWatermark(tags: Tag[] | undefined): WatermarkDisplay {
  for (const tag of tags ?? []) {
    const { watermarkRenderKind, watermarkSource } = resolveTagDisplay(tag);
    if (watermarkRenderKind !== 'none') return { watermarkRenderKind, watermarkSource };
  }
  return noWatermark;
}

/** The watermark on the card of a character or story: by its own tags alone when it has any, else by its tag ids. */
export function resolveTagWatermarkForEntity(entity: {
  tags?: TagRecord[];
  tagIds?: string[];
  configuredTags?: TagInfo[];
}): WatermarkDisplay {
  const { tags, tagIds, configuredTags } = entity;
  return resolveTagWatermark(tags?.length ? tags : resolveTagDisplaysByIds(tagIds, configuredTags));
}

export const isCreateCharacterHiddenTag = (tag: Tag): boolean =>
  [normalize(tagId(tag)), ...nameKeys(tag)].some((key) => CREATE_CHARACTER_HIDDEN_TAGS.has(key));

/** What the creation screens offer. */
export const getCreateCharacterSelectableTags = (tags: TagInfo[] | undefined): TagInfo[] =>
  (tags ?? []).filter((tag) => !isCreateCharacterHiddenTag(tag));

export const shouldShowTagBadgeDot = (tag: Tag): boolean => resolveTagDisplay(tag).showBadgeDot;

/** Labels of the tags that draw attention to themselves in the filter. */
export const getBadgeDotTagNames = (tags: TagInfo[] | undefined): string[] =>
  (tags ?? []).filter(shouldShowTagBadgeDot).map(getTagLabel).filter(Boolean);
