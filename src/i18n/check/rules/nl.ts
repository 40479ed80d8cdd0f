import type { LanguageRules } from '#/i18n/check/types';

export const nlRules: LanguageRules = {
  sameAsEnglish: [
    'Audio',
    'Auto',
    'Avatar',
    'Chat',
    'Chats',
    'Community',
    'Discord',
    'Facebook',
    'Feedback',
    'Filter',
    'Inbox',
    'Info',
    'Instagram',
    'Label',
    'Later',
    'Likes',
    'Polaroid',
    'Tagline',
    'Tags',
    'Tips',
    'Twitter',
    'Video',
  ],
  never: [
    {
      rule: 'the user is "je", not "u"',
      pattern: /(?<![\p{L}\d])uw?(?!\p{L})/iu,
      except: [
        'By continuing to use our app, you acknowledge that you have read and agreed to our <terms>Terms of Service</terms>, <privacy>Privacy Policy</privacy>, and <guidelines>Community Guidelines</guidelines>. You can review these terms at any time in <place>My Account - Settings</place>. Enjoy your fantasy journey with our AI companions!',
      ],
    },
    { rule: 'no text says please', pattern: /alsjeblieft|alstublieft|a\.u\.b|gelieve/i },
    { rule: 'an ellipsis is three full stops', pattern: /…/ },
    { rule: 'quotation marks and apostrophes are straight', pattern: /[„“”‘’]/ },
    { rule: 'an em dash has no blanks around it', pattern: / —|— / },
    { rule: '"&" is written "en"', pattern: /&/ },
  ],
};
