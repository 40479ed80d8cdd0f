import type { LanguageRules } from '#/i18n/check/types';

export const fiRules: LanguageRules = {
  sameAsEnglish: [
    'Avatar',
    'Chat',
    'Discord',
    'Facebook',
    'Instagram',
    'Just a moment',
    'Polaroid',
    'Tiktok',
    'Twitter',
    'Video',
    'Youtube',
  ],
  never: [
    {
      rule: 'the user is addressed in the singular',
      pattern: /(?<!\p{L})(te|teidän|teille|teitä|olkaa|haluatteko)(?!\p{L})/iu,
    },
    { rule: 'a dash is short and stands between blanks', pattern: /—/ },
    { rule: 'quotation marks are straight', pattern: /[“”„«»]/ },
    { rule: 'the age mark is "K-18" and "&" is written out', pattern: /18\+|&/ },
    { rule: 'decimals follow a comma and thousands a blank', pattern: /\d\.\d|\d,\d{3}/ },
    { rule: 'the name Wexly takes front-vowel endings', pattern: /Wexly(ssa|sta|lla|lta|a)/ },
  ],
};
