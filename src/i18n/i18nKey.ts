/** Marks a text that is written in one place and translated in another, where it is shown. */
export const i18nKey = (text: string): string => text;
