/** A text that anybody may have written, with "_" for everything that the name of a file can't hold. */
export const toFileName = (text: string): string => text.replace(/[/\\:*?"<>|\p{Cc}]/gu, '_');
