/** The one word that this service's reviews object to, wherever they look. */
export const isForbidden = (text: unknown): boolean => /\bforbidden\b/i.test(String(text));
