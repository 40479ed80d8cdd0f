import type { LanguageRules } from '#/i18n/check/types';

export const jaRules: LanguageRules = {
  sameAsEnglish: ['Discord', 'Facebook', 'Instagram', 'Tiktok', 'Twitter', 'Youtube'],
  script: /[\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Han}]/u,
  never: [
    { rule: 'digits, Latin letters and blanks are half-width', pattern: /[０-９Ａ-Ｚａ-ｚ\u3000]/ },
    { rule: 'marks are full-width', pattern: /[!?()]|[ぁ-ヿ一-鿿][.,]/, except: ['Age (Optional)'] },
    {
      rule: 'no blank stands between Japanese and Latin letters or digits',
      pattern: /[ぁ-ヿ一-鿿] \w|\w [ぁ-ヿ一-鿿]/,
    },
    { rule: 'the ellipsis is one character', pattern: /\.{3}/ },
    { rule: 'names are quoted in corner brackets', pattern: /[“”‘’]/ },
    { rule: 'the user is あなた and names take no honorific', pattern: /貴方|お客様|お前|0(さん|様)/ },
  ],
};
