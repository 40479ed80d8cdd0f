import type { LanguageRules } from '#/i18n/check/types';

export const svRules: LanguageRules = {
  sameAsEnglish: [
    '(Beta)',
    'Auto',
    'Avatar',
    'Discord',
    'Facebook',
    'Feedback',
    'Filter',
    'Format',
    'Guide',
    'Info',
    'Instagram',
    'Minimal',
    'System',
    'Text',
    'Tiktok',
    'Tips',
    'Token',
    'Twitter',
    'Version',
    'Video',
    'Youtube',
  ],
  never: [
    { rule: 'the user is "du", never "ni"', pattern: /(?<!\p{L})(ni|er|ert|era)(?!\p{L})/iu },
    {
      rule: 'requests go without "vänligen"',
      pattern: /vänligen/i,
      except: [
        'please input at least 3 characters',
        'Before you proceed with deleting your account, we urge you to carefully consider the consequences. Account deletion is not the same as logging out, and once completed, it cannot be undone. Please take a moment to review the following points:',
      ],
    },
    { rule: 'quotation marks are straight and double', pattern: /[„“”‘’«»']/ },
    { rule: 'the ellipsis is three full stops', pattern: /…/ },
    { rule: 'a dash is an en dash between blanks', pattern: /—|\p{L}–|–\p{L}/u },
    { rule: 'a blank stands before a parenthesis', pattern: /\S\(/ },
  ],
};
