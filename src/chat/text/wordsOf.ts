import { convertCinemaXmlToMarkdown } from './cinemaScript';
import { replaceCharIntroductionPlaceHolders } from './replaceCharIntroductionPlaceHolders';

/** What a message says, for lists: a scene without its tags, and names in place of marks. */
export const wordsOf = (text: string, characterName: string, language?: string): string =>
  replaceCharIntroductionPlaceHolders(convertCinemaXmlToMarkdown(text), characterName, language);
