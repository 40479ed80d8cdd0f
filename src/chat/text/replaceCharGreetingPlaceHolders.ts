/** Puts names for "{{char}}" and "{{user}}". */
export const replaceCharGreetingPlaceHolders = (
  text: string,
  characterName: string | undefined,
  userName: string,
): string =>
  text.replace(/\{\{(char|user)\}\}/g, (_mark, who) => (who === 'char' ? (characterName ?? '') : userName));
