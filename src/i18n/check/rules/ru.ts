import type { LanguageRules } from '#/i18n/check/types';

export const ruRules: LanguageRules = {
  sameAsEnglish: ['Discord', 'Facebook', 'Instagram', 'Tiktok', 'Twitter', 'Youtube'],
  script: /\p{Script=Cyrillic}/u,
  never: [
    {
      rule: 'the reader is "вы", never "ты"',
      pattern: /(?<!\p{L})(ты|теб[яе]|тобой|тво(й|я|е|и|ю|его|ей|их))(?!\p{L})/iu,
      except: ['past_faded_compensation'],
    },
    {
      rule: '"вы" and "ваш" have no capital inside a sentence',
      pattern: /[\p{L},] (Вы|Вас|Вами?|Ваш\p{L}*)(?!\p{L})/u,
    },
    {
      rule: '"е" stands for "ё" except in "всё", "её" and "чём"',
      pattern: /(?<!\p{L})(?!(всё|её|чём)(?!\p{L}))\p{L}*ё/iu,
    },
    { rule: 'an em dash has a blank on each side', pattern: /\S—|—\S/ },
    { rule: 'no blank stands before a colon, semicolon, question or exclamation mark', pattern: / [:;!?]/ },
    { rule: 'AI is "ИИ"', pattern: /\bAI\b/ },
  ],
};
