import type { LanguageRules } from '#/i18n/check/types';

export const ptRules: LanguageRules = {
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
    { rule: 'the reader is never "você"', pattern: /você/iu },
    { rule: '"personagem" is feminine', pattern: /(?<!\p{L})(d?os?|um|d?estes?|seus?) personage[mn]/iu },
    {
      rule: 'words and spellings are European',
      pattern: /gênero|registr|caracteres|usuário|salvar|compartilh/iu,
    },
    { rule: 'an em dash has no blanks around it', pattern: / —|— / },
    { rule: 'quotation marks are straight', pattern: /[“”«»]/ },
  ],
};
