/** On a phone the fonts are part of the app: the build puts them there, see app.config.ts. */
export function registerFonts(): void {}

/** Has a font at hand before the first text asks for it. */
export function fetchFont(_family: string): void {}
