import type { LanguageRules } from '#/i18n/check/types';

export const esRules: LanguageRules = {
  sameAsEnglish: [
    '(Beta)',
    'Audio',
    'Avatar',
    'Chat',
    'Chats',
    'Discord',
    'Error',
    'Facebook',
    'Instagram',
    'Personal',
    'Polaroid',
    'Tiktok',
    'Token',
    'Twitter',
    'Youtube',
  ],
  never: [
    { rule: 'a question opens with ¿', pattern: /(^|\?)[^¿?]*\?/ },
    { rule: 'an exclamation opens with ¡', pattern: /(^|!)[^¡!]*!/ },
    { rule: 'no blank stands before a colon or a closing mark', pattern: /\s[:?!]/ },
    { rule: 'quotation marks are straight', pattern: /[«»“”]/ },
    { rule: 'AI is IA, and to add is añadir', pattern: /\bAI\b|\b[Aa]greg/ },
    {
      rule: 'the reader is tú',
      pattern: /\busted\b/i,
      except: [
        'By continuing to use our app, you acknowledge that you have read and agreed to our <terms>Terms of Service</terms>, <privacy>Privacy Policy</privacy>, and <guidelines>Community Guidelines</guidelines>. You can review these terms at any time in <place>My Account - Settings</place>. Enjoy your fantasy journey with our AI companions!',
        'End-to-end encryption keeps your personal chats between you and the characters you choose. Not even Wexly can see or read them, unless you choose to share them. This includes your:',
        'Upon account deletion, you will automatically relinquish ownership of any characters you created. The creator of these characters will be displayed as "Deleted Account"',
      ],
    },
  ],
};
