import { isGooglePlay } from '#/net/buildChannel';
import { SensitiveWordsMap } from '#/net/wordLists';

const words = SensitiveWordsMap.map(([word]) => word.replace(/\W/g, '\\$&'));
// Without any word the pattern matches nothing, where an empty one would match everywhere.
const pattern = new RegExp(words.length > 0 ? `\\b(?:${words.join('|')})\\b` : '(?!)', 'gi');

/** A text with its sensitive words as the store wants them shown: "s*x". */
export function maskText(text: string | null | undefined): string {
  return (text ?? '').replace(pattern, (match) => {
    const word = match.toLowerCase();
    return SensitiveWordsMap.find(([entry]) => entry.toLowerCase() === word)?.[1] ?? match;
  });
}

/** For what users wrote: masked on the Google Play build, unchanged on every other. */
export function maskTextWithPlatform<T>(value: T): T {
  return typeof value === 'string' && isGooglePlay ? (maskText(value) as T) : value;
}
