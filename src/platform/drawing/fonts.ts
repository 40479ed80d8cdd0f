/** On a phone the fonts are part of the app: the build puts them there, see app.config.ts. */
export function registerFonts(): void {}

/** Has a font at hand before the first text asks for it. */
export function fetchFont(_family: string): void {}

/** A browser needs the language for screen readers, hyphens, line breaks and the shapes of letters. */
export function setPageLanguage(_language: string): void {}

/** A `fontFamily` whose missing letters come from the ordinary fonts, as they do by themselves on a phone. */
export const withFallback = (family: string) => family;

/** HTML that gives a page in a web view the fonts that the system lacks: a phone lacks none. */
export const pageFonts = (): string => '';
