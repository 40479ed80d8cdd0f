import type { LanguageRules } from '#/i18n/check/types';

export const roRules: LanguageRules = {
  sameAsEnglish: [
    '(Beta)',
    'Audio',
    'Avatar',
    'Creator',
    'Discord',
    'Facebook',
    'Feedback',
    'Format',
    'Inbox',
    'Info',
    'Instagram',
    'Polaroid',
    'Public',
    'Rigid',
    'Start',
    'Stop',
    'Text',
    'Twitter',
  ],
  never: [
    { rule: 'ș and ț carry a comma, not a cedilla', pattern: /[şţ]/i },
    { rule: 'a word begins with î, not â, and "sunt" has a u', pattern: /(?<!\p{L})(â|sînt)/iu },
    {
      rule: 'the user is "tu"',
      pattern: /dumneavoastră|vă rugăm|sunteți|doriți|aveți/i,
      except: [
        'Failed to save pinned memory. Please try again.',
        "You have two separate accounts for this email created by Sign in with Google and Gmail login. You're currently using one of them.",
        'By continuing to use our app, you acknowledge that you have read and agreed to our <terms>Terms of Service</terms>, <privacy>Privacy Policy</privacy>, and <guidelines>Community Guidelines</guidelines>. You can review these terms at any time in <place>My Account - Settings</place>. Enjoy your fantasy journey with our AI companions!',
        'By logging in, you confirm that you are at least 18 years old and agree to our <guidelines>Community Guidelines</guidelines>, <terms>Terms of Service</terms> and <privacy>Privacy Policy</privacy>.',
        'Enabling this option will display 18+ characters. Do you wish to proceed?',
      ],
    },
    { rule: 'a blank stands before an opening parenthesis', pattern: /\S\(/ },
    {
      rule: 'from twenty on, a number takes "de" before its noun',
      pattern: /([2-9]\d|\d00) (nestemate|pietre|monede|tokeni|zile|minute|personaje|caractere)/,
    },
    { rule: '"e-mail" has a hyphen', pattern: /email/i },
  ],
};
