/** What this service's moderation objects to: no picture is made after the word, and no text with it is shared. */
export const isForbidden = (text: unknown): boolean => /\bforbidden\b/i.test(String(text));

/** Nothing of this character may be shared. */
export const UNSHAREABLE_CHARACTER = '1302';
