import type { LanguageRules } from '#/i18n/check/types';

export const koRules: LanguageRules = {
  sameAsEnglish: ['Discord', 'Facebook', 'Instagram', 'Tiktok', 'Twitter', 'Youtube'],
  script: /\p{Script=Hangul}/u,
  never: [
    { rule: 'no Han characters or kana', pattern: /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}]/u },
    { rule: 'marks, digits and blanks are half-width', pattern: /[\u3000-〿！-～]/ },
    { rule: 'the ellipsis is one character', pattern: /\.{3}/ },
    { rule: 'names are quoted in single quotation marks', pattern: /[“”']/ },
    {
      rule: 'particles attach to Latin words',
      pattern: /[A-Za-z] (에|에서|[을를은는이가로와과의])(?![가-힣])/,
    },
    { rule: 'requests end in -세요', pattern: /십시오/ },
  ],
};
