import type { LanguageRules } from '#/i18n/check/types';

export const msRules: LanguageRules = {
  sameAsEnglish: [
    '(Beta)',
    'Audio',
    'Avatar',
    'Discord',
    'Edit',
    'Facebook',
    'Format',
    'Info',
    'Instagram',
    'Label',
    'Memoir',
    'Polaroid',
    'Tagline',
    'Tiktok',
    'Token',
    'Twitter',
    'Video',
    'Youtube',
  ],
  never: [
    {
      rule: 'the user is "anda", never "awak" or "kamu"',
      pattern: /\b(awak|kamu|(untuk|dengan|diri|nama)mu)\b/i,
    },
    {
      rule: 'the words are Malaysian',
      pattern: /\b(pengaturan|obrolan|hapus|unggah|akun|gratis|konten|email|kode|berhasil)\b/i,
    },
    { rule: 'quotation marks are straight', pattern: /[„“”‘’«»]/ },
    { rule: 'a blank stands before a parenthesis', pattern: /\S\(/ },
    { rule: 'the long dash has no blanks', pattern: / —|— / },
    { rule: 'no blank stands before a closing mark', pattern: / [!?:,]/ },
  ],
};
