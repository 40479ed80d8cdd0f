import type { LanguageRules } from '#/i18n/check/types';

export const zhTwRules: LanguageRules = {
  sameAsEnglish: ['Discord', 'Facebook', 'Instagram', 'Tiktok', 'Twitter', 'Youtube'],
  script: /\p{Script=Han}/u,
  never: [
    {
      rule: 'characters are Traditional',
      pattern: /[们这个为与设讯储载请关闭开记忆宝页图选择删声语体无错败号]/,
    },
    {
      rule: 'the wording is that of Taiwan',
      pattern: /消息|信息|保存|設置|加載|創建|搜索|視頻|反饋|登錄|賬號|點讚|屏蔽|鏈接/,
    },
    { rule: 'names are quoted in corner brackets', pattern: /[“”‘’]/ },
    { rule: 'digits, Latin letters and blanks are half-width', pattern: /[０-９Ａ-Ｚａ-ｚ\u3000]/ },
    { rule: 'marks are full-width', pattern: /[!?;]|\p{Script=Han}[.,:]/u },
    { rule: 'the ellipsis is not typed as full stops', pattern: /\.{3}/ },
  ],
};
