import { extractTtsText } from '#/chat/text/messageText';
import { replaceCharGreetingPlaceHolders } from '#/chat/text/replaceCharGreetingPlaceHolders';

export const DEFAULT_GREETING = 'Welcome to wexly. You can chat with me about everything.';

/** What is spoken of a greeting. One that only describes a scene has no words of its own. */
export const getGreetingVoiceText = (greeting: string, characterName: string, userName: string): string =>
  extractTtsText(replaceCharGreetingPlaceHolders(greeting, characterName, userName)).trim() ||
  DEFAULT_GREETING;

export const estimateSpeakingSecond = (text: string, wordsPerMinute = 120): number =>
  Math.ceil((text.split(/\s+/).length * 60) / wordsPerMinute);
