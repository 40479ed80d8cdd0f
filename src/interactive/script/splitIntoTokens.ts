/** The steps in which a text is revealed: Latin words, single ideographs, and whatever lies between them. */
export const splitIntoTokens = (text: string): string[] =>
  text.match(/[A-Za-z0-9]+|[\u4E00-\u9FA5]|[^A-Za-z0-9\u4E00-\u9FA5]+/g) ?? [];
