import type { LanguageRules } from '#/i18n/check/types';

export const noRules: LanguageRules = {
  sameAsEnglish: [
    '(Beta)',
    'Auto',
    'Avatar',
    'Chat',
    'Discord',
    'Facebook',
    'Filter',
    'Format',
    'Info',
    'Instagram',
    'Minimal',
    'Send',
    'Start',
    'System',
    'Tiktok',
    'Tips',
    'Twitter',
    'Type',
    'Video',
    'Youtube',
  ],
  never: [
    { rule: 'the user is "du", never "De"', pattern: /[\p{L},] (De|Dem|Deres)(?!\p{L})/u },
    {
      rule: 'requests go without "vennligst"',
      pattern: /vennligst/i,
      except: [
        'please input at least 3 characters',
        'Before you proceed with deleting your account, we urge you to carefully consider the consequences. Account deletion is not the same as logging out, and once completed, it cannot be undone. Please take a moment to review the following points:',
      ],
    },
    { rule: 'quotation marks are straight', pattern: /[„“”‘’«»]/ },
    { rule: 'the ellipsis is three full stops', pattern: /…/ },
    { rule: 'a dash is an en dash between blanks', pattern: /—|\p{L}–|–\p{L}/u },
    { rule: '"Maks" has no full stop', pattern: /maks\./i },
  ],
};
