import type { LanguageRules } from '#/i18n/check/types';

export const zhRules: LanguageRules = {
  sameAsEnglish: ['Discord', 'Facebook', 'Instagram', 'Tiktok', 'Twitter', 'Youtube'],
  script: /\p{Script=Han}/u,
  never: [
    {
      rule: 'characters are Simplified',
      pattern: /[們這個為與設訊儲載請關閉開記憶寶頁圖選擇刪聲語體無錯敗號]/,
    },
    {
      rule: 'the wording is that of the mainland',
      pattern: /讯息|资讯|储存|载入|搜寻|影片|回馈|登出|帐号|按赞|封锁|连结|应用程式/,
    },
    { rule: 'digits, Latin letters and blanks are half-width', pattern: /[０-９Ａ-Ｚａ-ｚ\u3000]/ },
    { rule: 'marks are full-width', pattern: /[!?;]|\p{Script=Han}[.,:]/u },
    { rule: 'the ellipsis is not typed as full stops', pattern: /\.{3}/ },
  ],
};
