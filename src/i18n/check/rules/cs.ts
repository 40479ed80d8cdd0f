import type { LanguageRules } from '#/i18n/check/types';

export const csRules: LanguageRules = {
  sameAsEnglish: [
    '(Beta)',
    'After Level 100, you’ll receive a random gift every time you earn 3000 EXP, including Inner Thoughts, Dreams, Diaries, Letters, or Gems. A secret reward may also await.',
    'Audio',
    'Auto',
    'Avatar',
    'Chat',
    'Discord',
    'dream_became_gems_compensation',
    'episode_drifted_away_compensation',
    'Facebook',
    'Info',
    'Instagram',
    'Just a moment',
    'letters_never_became_words_compensation',
    'memory_faded_compensation',
    "Note:\u00a0Relationship levels do not affect the character's content or responses.",
    'past_faded_compensation',
    'Please enter an amount within your balance. Whole numbers only.',
    'Text',
    'thought_drifted_away_compensation',
    'Twitter',
    'Video',
  ],
  never: [
    { rule: 'quotation marks are „ and “', pattern: /[”«»]/ },
    { rule: 'a blank stands before %', pattern: /\d%/ },
    { rule: 'no blank stands before ? ! and a colon', pattern: /\s[?!:]/ },
    {
      rule: 'thousands are grouped by a blank, but in dollar amounts',
      pattern: /(?<![$\d])\d+,\d{3}/,
      except: [
        'Formula = 1,000 ÷ 10,000 × 20 = 2 gems',
        'Formula = 1,000 ÷ 10,000 × 20 = 2 gems.',
        'Formula = 12,000 ÷ 10,000 × 20 = 24 gems',
      ],
    },
    { rule: 'no letter is Slovak or Polish', pattern: /[äľĺôŕąćęłńśźż]/i },
  ],
};
