import type { LanguageRules } from '#/i18n/check/types';

export const ptBrRules: LanguageRules = {
  sameAsEnglish: [
    '(Beta)',
    'Avatar',
    'Discord',
    'Facebook',
    'Feedback',
    'Instagram',
    'Polaroid',
    'Tags',
    'Tiktok',
    'Token',
    'Twitter',
    'Youtube',
  ],
  never: [
    {
      rule: 'the reader is "você", never "tu"',
      pattern: /(?<!\p{L})(tu|ti|contigo|teus?|tuas?|podes|tens)(?!\p{L})/iu,
    },
    { rule: '"personagem" is masculine', pattern: /(?<!\p{L})(as|das?|uma|d?estas?|suas?) personage[mn]/iu },
    {
      rule: 'words and spellings are Brazilian',
      pattern: /género|regist[oa]|carateres|utilizador|ficheiro|ecrã/iu,
    },
    { rule: 'an em dash has a blank on each side', pattern: /\S—|—\S/ },
    { rule: 'quotation marks are straight', pattern: /[“”«»]/ },
    { rule: 'AI is "IA"', pattern: /\bAI\b/ },
  ],
};
