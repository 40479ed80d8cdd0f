import type { LanguageRules } from '#/i18n/check/types';

export const viRules: LanguageRules = {
  sameAsEnglish: ['Discord', 'Facebook', 'Instagram', 'Twitter'],
  never: [
    { rule: 'letters and their marks are single characters', pattern: /\p{M}/u },
    {
      rule: 'in a final oa and uy the tone mark stands on the first vowel',
      pattern: /(o[àáảãạ]|(?<!q)u[ỳýỷỹỵ])(?!\p{L})/iu,
    },
    { rule: 'no sentence ends in a courtesy particle', pattern: / (nhé|ạ|nha)([.!?]|$)/ },
    { rule: 'the ellipsis is three full stops and quotation marks are straight', pattern: /[…“”]/ },
    { rule: 'no comma stands before và', pattern: /, và / },
    { rule: 'a blank stands before a bracket and none before ? ! and a colon', pattern: /\S\(|\s[?!:]/ },
  ],
};
