/** The service's numbers for what a character is and how it is written. */

export const CharacterType = { Single: 1, Multi: 2, Game: 9 } as const;
export const ContentType = { Text: 1, Html: 2 } as const;

/** Several characters in one: a character with a cast, or a story. */
export const isMulti = (type?: number): boolean => type === CharacterType.Multi;

export const isInHtml = (type?: number): boolean => type === ContentType.Html;

/** Only a single character can have the chat that is drawn in HTML. One without a type is a single one. */
export const hasHtmlChat = (character: { character_type?: number; content_type?: number }): boolean =>
  (character.character_type ?? CharacterType.Single) === CharacterType.Single &&
  isInHtml(character.content_type);
