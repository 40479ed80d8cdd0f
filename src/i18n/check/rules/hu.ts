import type { LanguageRules } from '#/i18n/check/types';

export const huRules: LanguageRules = {
  sameAsEnglish: ['Discord', 'Facebook', 'Instagram', 'Polaroid', 'Tiktok', 'Token', 'Twitter', 'Youtube'],
  never: [
    {
      rule: 'the user is addressed informally',
      pattern: /(?<!\p{L})(ön|önnek|önt|próbálja|szeretné|kattintson|válasszon)(?!\p{L})/iu,
      except: [
        'Enabling this option will display 18+ characters. Do you wish to proceed?',
        'Failed to save pinned memory. Please try again.',
      ],
    },
    {
      rule: 'quotation marks are low and high',
      pattern: /["“«»]/,
      except: ['You can add a maximum of "3 links".'],
    },
    { rule: 'a dash is short and "&" is written out', pattern: /[—&]/ },
    {
      rule: 'a noun after a number is singular',
      pattern: /\d (drágakövek|karakterek|üzenetek|napok|képek|érmék)/,
    },
    { rule: 'the long vowels are ő and ű', pattern: /[õûô]/i },
  ],
};
