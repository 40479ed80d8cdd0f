import type { LanguageRules } from '#/i18n/check/types';

export const thRules: LanguageRules = {
  sameAsEnglish: ['Discord', 'Facebook', 'Instagram', 'Tiktok', 'Twitter', 'Youtube'],
  script: /\p{Script=Thai}/u,
  never: [
    { rule: 'digits are Western', pattern: /[๐-๙]/ },
    { rule: 'no text holds a comma', pattern: /,/ },
    { rule: 'no full stop closes a sentence', pattern: /(?<!\.)\.(\s|$)/, except: ['No moments yet.'] },
    // The words for "status" and "advice" merely end like one.
    {
      rule: 'no sentence ends in a politeness particle',
      pattern: /(ครับ|ค่ะ|คะ|(?<!สถา|แ)นะ)(?!\p{Script=Thai})/u,
    },
    {
      rule: 'a blank parts Latin words and numbers from Thai text',
      pattern: /\p{Script=Thai}[A-Za-z\d(]|[A-Za-z\d]\p{Script=Thai}/u,
    },
    {
      rule: 'the repetition mark and "?", "!" and ":" follow their word directly',
      pattern: / [ๆ?!:]|ๆ\p{Script=Thai}/u,
    },
  ],
};
