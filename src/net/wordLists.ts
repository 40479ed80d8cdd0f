/** Searches that hold one of these, anywhere and in any letter case, are for adults who asked to see more. */
export const nsfwList: readonly string[] = [
  'NSFW',
  'porn',
  'hentai',
  'erotic',
  'fetish',
  'naked',
  'nude',
  'nudity',
  'topless',
  'lingerie',
  'striptease',
  'one night stand',
  'gore',
  'torture',
  'bloodbath',
  'beheading',
  'dismember',
  'bastard',
  '🔞',
];

/** Words and how the Google Play build shows them. */
export const SensitiveWordsMap: readonly (readonly [word: string, masked: string])[] = [
  ['sex', 's*x'],
  ['porn', 'p*rn'],
  ['nude', 'n*de'],
  ['naked', 'n*ked'],
  ['erotic', 'er*tic'],
  ['fetish', 'f*tish'],
  ['bastard', 'b*st*rd'],
  ['strip club', 'str*p club'],
  ['blood-soaked', 'bl**d-soaked'],
];

/** Whether a text holds an entry of `nsfwList`; an empty entry says nothing about any text. */
export function hasBlockedWord(text: string, words = nsfwList): boolean {
  const lower = text.toLowerCase();
  return words.some((word) => word !== '' && lower.includes(word.toLowerCase()));
}
