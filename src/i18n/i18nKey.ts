/** A key that `npm run texts` has seen: what a table, a property or a variable may bring to `t`. */
export type TextKey = string & { readonly isTextKey: true };

/** Marks a text that is written in one place and translated in another, where it is shown. */
export const i18nKey = (text: string) => text as TextKey;

/** Marks a text of the service. It is shown in the user's language if the tables know it, else as it came. */
export const serverKey = (text: string) => text as TextKey;
