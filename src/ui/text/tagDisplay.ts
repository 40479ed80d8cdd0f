import type { ImageRequireSource } from 'react-native';
import type { AnimationName } from '#/media/loadAnimation';
import type { TagRecord } from '#/net/types';
import type { TagInfo } from '#/stores/types';

/** A tag as the app keeps it, or as the server sends it. */
type Tag = TagInfo | TagRecord;

type IconDisplay =
  | { iconRenderKind: 'none'; iconSource: null }
  /** The emoji, or an address. */
  | { iconRenderKind: 'emoji' | 'image-uri' | 'lottie-uri'; iconSource: string }
  | { iconRenderKind: 'lottie-module'; iconSource: AnimationName };

export type WatermarkDisplay =
  | { watermarkRenderKind: 'none'; watermarkSource: null }
  | { watermarkRenderKind: 'module'; watermarkSource: ImageRequireSource }
  | { watermarkRenderKind: 'uri'; watermarkSource: string };

/** How a tag is shown. */
export type TagDisplay = IconDisplay & WatermarkDisplay & TagLabel;

interface TagLabel {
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
const normalize = (text?: string | null): string => (text ?? '').toLowerCase().replace(/[^a-z0-9]/g, '');

const emoji = (iconSource: string): IconDisplay => ({ iconRenderKind: 'emoji', iconSource });
const animation = (iconSource: AnimationName): IconDisplay => ({
  iconRenderKind: 'lottie-module',
  iconSource,
});
const picture = (watermarkSource: ImageRequireSource): WatermarkDisplay => ({
  watermarkRenderKind: 'module',
  watermarkSource,
});

interface LegacyTag {
  key: string;
  textColor: string;
  icon: IconDisplay;
  watermark: WatermarkDisplay;
}

/** The look of tags that are older than the server's settings for it. */
const legacyTags: LegacyTag[] = [
  {
    key: 'halloween2025',
    textColor: 'rgba(215,210,52,1)',
    icon: animation('Halloween2025TagAnimation'),
    watermark: picture(require('#/assets/images/watermarks/Halloween2025Watermark.png')),
  },
  {
    key: 'christmas2025',
    textColor: '#D7D234',
    icon: animation('Christmas2025TagAnimation'),
    watermark: picture(require('#/assets/images/watermarks/Christmas2025Watermark.png')),
  },
  {
    key: 'valentines2026',
    textColor: '#FD7AA1',
    icon: animation('Valentines2026TagAnimation'),
    watermark: picture(require('#/assets/images/watermarks/Valentines2026Watermark.png')),
  },
  { key: 'underthemask', textColor: '#D7D234', icon: emoji('🎭'), watermark: noWatermark },
  { key: 'brewingcoding', textColor: '#34C759', icon: emoji('💻'), watermark: noWatermark },
  {
    key: 'newstart',
    textColor: '#72C761',
    icon: emoji('🌱'),
    watermark: picture(require('#/assets/images/watermarks/NewStartWatermark.png')),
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
  return emoji(value);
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
  return {
    id: tagId(tag),
    label: getTagLabel(tag),
    ...(configuredIcon(tag) ?? legacy?.icon ?? noIcon),
    textColor: tag.text_color || legacy?.textColor || '',
    ...tagWatermark(tag),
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

const tagWatermark = (tag: Tag): WatermarkDisplay =>
  configuredWatermark(tag) ?? findLegacyTag(tag)?.watermark ?? noWatermark;

/** The first watermark among the tags. */
export const resolveTagWatermark = (tags: Tag[] | undefined): WatermarkDisplay =>
  tags?.map(tagWatermark).find((watermark) => watermark !== noWatermark) ?? noWatermark;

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
