/** On a phone the fonts are part of the app: the build puts them there, see app.config.ts. */
export function registerFonts(): void {}
