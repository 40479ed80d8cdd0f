import { i18nKey } from '#/i18n/i18nKey';

/** Reasons that the reply feedback form offers, in this order. */
export const ChatFeedbackTextOptions = [
  i18nKey('Bad Memory'),
  i18nKey('Boring'),
  i18nKey("Don't like the style"),
  i18nKey('Empty Response'),
  i18nKey('Ended Chat Early'),
  i18nKey('Illogical'),
  i18nKey('Irrelevant content'),
  i18nKey('Out of Character'),
  i18nKey('Random code'),
  i18nKey('Repetitive'),
  i18nKey('Response as User'),
  i18nKey('Too Long'),
  i18nKey('Too Short'),
  i18nKey('Too Slow'),
  i18nKey('Wrong Language'),
  i18nKey('Too mushy'),
];

/** Reasons that the picture and video feedback form offers, in this order. */
export const ChatFeedbackMediaOptions = [
  i18nKey('Character inconsistency'),
  i18nKey('Unrealistic content'),
  i18nKey('Style mismatch'),
  i18nKey("Doesn't match the plot"),
  i18nKey('Stiff expression'),
  i18nKey('Awkward pose'),
  i18nKey('Blurry image'),
  i18nKey('Lacks detail'),
  i18nKey('Repetitive'),
  i18nKey('Too slow'),
];

export const CHATTED_PAGE_SIZE = 50;

/** App-wide event at the start of every send, with the character's id. */
export const CHAT_USER_SEND_MESSAGE_EVENT = 'CHAT_USER_SEND_MESSAGE';

export const MINI_PHONE_RED_DOT_STORAGE_KEY = 'hasSeenMiniPhoneRedDot_Global';
export const POLAROID_RED_DOT_STORAGE_KEY = 'hasSeenPolaroidRedDot_Global';
