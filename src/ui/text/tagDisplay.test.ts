import type { TagInfo } from '#/stores/types';
import {
  EMPTY_TAG_DISPLAY,
  getBadgeDotTagNames,
  getCreateCharacterSelectableTags,
  resolveTagDisplay,
  resolveTagDisplaysByIds,
  resolveTagWatermarkForEntity,
} from './tagDisplay';

const tag = (fields: Partial<TagInfo>) => ({ id: '1', tag: 'Plain', ...fields }) as TagInfo;

test.each<[string, Partial<TagInfo>, object]>([
  ['a legacy tag', { tag: 'NewStart' }, { iconRenderKind: 'emoji', iconSource: '🌱', textColor: '#72C761' }],
  [
    'one by its id',
    { id: 'halloween-2025' },
    { iconRenderKind: 'lottie-module', textColor: 'rgba(215,210,52,1)' },
  ],
  [
    'one that only sets a colour',
    { id: 'Valentines2026', text_color: 'red' },
    { iconRenderKind: 'lottie-module', watermarkRenderKind: 'module', textColor: 'red' },
  ],
  [
    'one without an icon on purpose',
    { id: 'Valentines2026', icon_type: 'none', icon_value: 'x' },
    { iconRenderKind: 'none', iconSource: null, textColor: '#FD7AA1' },
  ],
  [
    'an animation',
    { icon_value: ' /tags/a.JSON?v=2 ' },
    { iconRenderKind: 'lottie-uri', iconSource: '/tags/a.JSON?v=2' },
  ],
  ['a picture', { icon_value: 'fire.PNG' }, { iconRenderKind: 'image-uri' }],
  ['an asset', { icon_type: 'asset', icon_value: 'fire' }, { iconRenderKind: 'image-uri' }],
  ['an emoji', { icon_value: '🔥' }, { iconRenderKind: 'emoji', iconSource: '🔥' }],
  ['a blank watermark', { watermark_url: '  ' }, { watermarkRenderKind: 'none' }],
])('%s', (_, fields, display) => {
  expect(resolveTagDisplay(tag(fields))).toMatchObject(display);
});

test("a tag in the server's shape, and none", () => {
  expect(resolveTagDisplay({ tag_id: '7', alias: 'Cosy', is_new: true })).toEqual({
    ...EMPTY_TAG_DISPLAY,
    id: '7',
    label: 'Cosy',
    isNew: true,
  });
  expect(resolveTagDisplay({ tag_id: '7', desc: 'Brewing and Coding' }).iconRenderKind).toBe('none');
  expect(resolveTagDisplay(undefined)).toBe(EMPTY_TAG_DISPLAY);
});

test("a card's own tags decide its watermark alone", () => {
  const configuredTags = [tag({ id: 'a' }), tag({ id: 'b', watermark_url: 'b.png' })];
  const found = { watermarkRenderKind: 'uri', watermarkSource: 'b.png' };
  const none = { watermarkRenderKind: 'none', watermarkSource: null };
  const tagIds = ['x', 'a', 'b'];
  expect(resolveTagWatermarkForEntity({ tags: [], tagIds, configuredTags })).toEqual(found);
  expect(resolveTagWatermarkForEntity({ tags: [{ tag_id: '7' }], tagIds, configuredTags })).toEqual(none);
  expect(resolveTagWatermarkForEntity({})).toEqual(none);
});

test('lists keep their order', () => {
  const a = tag({ id: 'a', tag: 'A', show_badge_dot: true });
  const b = tag({ id: 'b', tag: '', show_badge_dot: true });
  const easter = tag({ id: 'easter_2026' });
  expect(resolveTagDisplaysByIds(['b', 'x', 'a', 'b'], [a, b])).toEqual([b, a, b]);
  expect(getCreateCharacterSelectableTags([a, easter, tag({ tag: 'Easter 2026' }), b])).toEqual([a, b]);
  expect(getBadgeDotTagNames([b, a, easter])).toEqual(['A']);
});
