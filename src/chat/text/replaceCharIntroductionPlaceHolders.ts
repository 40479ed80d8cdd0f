import { replaceCharGreetingPlaceHolders } from './replaceCharGreetingPlaceHolders';

/** "You", as a character says it; "pt-br" and "zh-tw" take the word of their language. */
const you: Record<string, string> = {
  de: 'du',
  es: 'tú',
  fr: 'tu',
  it: 'tu',
  ja: 'あなた',
  ko: '당신',
  pt: 'você',
  ru: 'ты',
  zh: '你',
};

/** Names whom a character's text speaks of: "{{char}}" is the character, "{{user}}" the reader. */
export function replaceCharIntroductionPlaceHolders<Text extends string | null | undefined>(
  text: Text,
  characterName: string,
  language = 'en',
): Text | string {
  if (!text) return text;
  return replaceCharGreetingPlaceHolders(text, characterName, you[language.split('-')[0]!] ?? 'you').trim();
}
