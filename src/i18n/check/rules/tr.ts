import type { LanguageRules } from '#/i18n/check/types';

export const trRules: LanguageRules = {
  sameAsEnglish: [
    '(Beta)',
    'Avatar',
    'Discord',
    'Facebook',
    'Instagram',
    'Polaroid',
    'Tiktok',
    'Token',
    'Twitter',
    'Video',
    'Youtube',
  ],
  never: [
    {
      rule: 'the reader is "sen", never "siz"',
      pattern: /(?<!\p{L})siz(i|e|in|de|den)?(?!\p{L})|s(iniz|ınız|unuz|ünüz)(?!\p{L})/iu,
    },
    { rule: 'a suffix on Wexly follows an apostrophe', pattern: /Wexly\p{L}/u },
    { rule: 'a semicolon stands for an em dash', pattern: /—/ },
    { rule: 'quotation marks and apostrophes are straight', pattern: /[“”‘’«»]/ },
    { rule: 'no blank stands before a colon, semicolon, question or exclamation mark', pattern: / [:;!?]/ },
    { rule: 'the per cent sign stands before its number', pattern: /\d ?%/ },
  ],
};
