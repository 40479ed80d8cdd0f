/** Reasons that the reply feedback form offers, in this order. */
export const ChatFeedbackTextOptions = [
  'Bad Memory',
  'Boring',
  "Don't like the style",
  'Empty Response',
  'Ended Chat Early',
  'Illogical',
  'Irrelevant content',
  'Out of Character',
  'Random code',
  'Repetitive',
  'Response as User',
  'Too Long',
  'Too Short',
  'Too Slow',
  'Wrong Language',
  'Too mushy',
];

/** Reasons that the picture and video feedback form offers, in this order. */
export const ChatFeedbackMediaOptions = [
  'Character inconsistency',
  'Unrealistic content',
  'Style mismatch',
  "Doesn't match the plot",
  'Stiff expression',
  'Awkward pose',
  'Blurry image',
  'Lacks detail',
  'Repetitive',
  'Too slow',
];

export const CHATTED_PAGE_SIZE = 50;

/** App-wide event at the start of every send, with the character's id. */
export const CHAT_USER_SEND_MESSAGE_EVENT = 'CHAT_USER_SEND_MESSAGE';

export const MINI_PHONE_RED_DOT_STORAGE_KEY = 'hasSeenMiniPhoneRedDot_Global';
export const POLAROID_RED_DOT_STORAGE_KEY = 'hasSeenPolaroidRedDot_Global';
