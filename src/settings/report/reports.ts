import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import type { ChatStackParamList } from '#/navigation/routeTypes';
import type { ReportRequest } from '#/settings/feedbackApi';

/** What is reported. */
export type Subject = Partial<ChatStackParamList['ChatReport']>;

export const OTHER = i18nKey('Other');

const ofPictures = [i18nKey('Involving Minors'), i18nKey('Sensitive Topics'), i18nKey('Disturbing Content')];
const COPYRIGHT = i18nKey('Copyright Infringement');
const ofTexts = [
  i18nKey('Sexual Content'),
  i18nKey('Child Endangerment'),
  i18nKey('Sensitive Content'),
  i18nKey('Hate Speech'),
  i18nKey('Violence, Self-Injury and Terrorism'),
  i18nKey('Insult and Abuse'),
  i18nKey('Dangerous Products'),
  i18nKey('Spam and Advertisement'),
];

export function reasonsFor({ type }: Subject): TextKey[] {
  if (type === 'message') return ofTexts;
  if (type === 'plot') return [...ofTexts, OTHER];
  if (type === 'media') return [...ofPictures, COPYRIGHT, OTHER];
  return [...ofPictures, i18nKey('Incorrect Rating'), COPYRIGHT, OTHER];
}

export function titleOf({ type, isStory, isVideo }: Subject): TextKey {
  if (isVideo === 'true') return i18nKey('Report Video');
  if (type === 'message') return i18nKey('Report Message');
  if (type === 'media') return i18nKey('Report Image');
  if (type === 'plot') return i18nKey('Report Memory');
  return isStory === 'true' ? i18nKey('Report Multi-character') : i18nKey('Report Character');
}

/** The line that moderators read, in English whatever the app's language. */
export function toReport(subject: Subject, reason: string, ownWords: string): ReportRequest {
  const { type, characterId = '', message = '', isStory, isVideo } = subject;
  const isOther = reason === OTHER;
  const line = `${characterId} ${reason}${isOther ? ` ${ownWords.trim()}` : ''}`;
  if (isVideo === 'true') return { type: 'chat_media', content: `vid:${line} ${message}` };
  if (type === 'media') return { type: 'chat_media', content: `cid:${line} ${message}` };
  if (isStory === 'true') return { type: 'story', content: `cid:${line}` };
  if (type === 'message') return { type: 'message', content: `cid:${line} ${message}` };
  if (type === 'plot') return { type: 'plot', content: isOther ? ownWords.trim() : reason };
  return { type: 'character', content: `cid:${line}` };
}
