/*
 * Checks how an activity's jump address is turned into the address to open and its kind, and how a
 * text is picked for a language.
 */
import type { ActivityInfo } from '#/campaigns/activityApi';
import { websiteOrigin } from '#/net/website';
import { resolveActivityAppJump } from './activityJump';
import { resolveLocalizedTextValue } from './readActivity';

const PAGE = 'https://a.test/dynamic-activity';
const to = (app_jump_url: string, more: object = {}): ActivityInfo => ({ banner: { app_jump_url }, ...more });
/**
 * The empty entry must vanish: the expected query holds only x and y.
 */
const info = { background_url_list: [{ urls: ['x', '', 'y'] }] };

// A known activity id sends a path to the website but does not rescue a mailto address. On a full
// page address the user's language replaces `lang`, other parameters stay and the fragment remains
// last. With schema version 2 the button's address beats the legacy one, and its landing pictures
// replace those of `info`: a, a and " b " become a,b.
test.each([
  [to(' '), null, 'none'],
  [to('HTTPS://a.test'), 'HTTPS://a.test', 'invalid'],
  [to('/dynamic-activity', { info }), '/dynamic-activity?hideBack=1', 'internal'],
  [to('/elsewhere?x=1', { activity_id: ' May-Ball ' }), `${websiteOrigin}/may-ball?x=1`, 'external'],
  [to('mailto:ball@a.test', { activity_id: 'mayball' }), 'mailto:ball@a.test', 'invalid'],
  [
    to(`${PAGE}?lang=fr&flag#top`, { info, options: { v2: { banner: { badge_text: 'New' } } } }),
    `${PAGE}?lang=de&flag=&urls=x%2Cy&hideBack=1#top`,
    'external',
  ],
  [
    to('/old', {
      info,
      options: {
        schema_version: 2,
        v2: {
          banner: { primary_text: { de: 'Der Ball' }, button: { jump_target: { app_jump_url: PAGE } } },
          landing: { background_images: ['a'], blocks: [null, { url: 'a', images: [' b '] }] },
        },
      },
    }),
    `${PAGE}?schema_version=2&lang=de&title=Der+Ball&urls=a%2Cb&hideBack=1`,
    'external',
  ],
])('%j leads to %s', (activity, resolvedUrl, targetType) => {
  expect(resolveActivityAppJump(activity, 'de')).toMatchObject({ resolvedUrl, targetType });
});

// The language's own name comes before English, keys match despite spaces and case, and a blank
// text counts as missing. Without English, French is taken although Korean stands first.
test.each([
  ['pt-br', { Portuguese: 'found', English: 'no' }],
  ['zh-TW', { ' traditionalchinese ': 'found', Chinese: 'no' }],
  ['de', { de: ' ', English: 'found' }],
  ['de', { ko: 'no', fr: 'found' }],
])('for %s a text is chosen from %j', (language, texts) => {
  expect(resolveLocalizedTextValue(texts, language)).toBe('found');
});
