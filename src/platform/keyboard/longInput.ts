import { Platform, type TextStyle } from 'react-native';

/** A phone's input of several lines grows with its text by itself; a browser's must be told. */
export const growsWithText = (Platform.OS === 'web' ? { fieldSizing: 'content' } : {}) as TextStyle;

const LETTER = /[a-z\u00c0-\u1fff\u3040-\ud7af\ufb1d-\ufdff\ufe70-\ufefc]/i;
const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/;

/**
 * Properties that tell a browser's input which way its text runs. Left to find that out, it takes twice as long
 * for each key in a long text.
 */
export const directionOf = (text: string): object =>
  text ? { dir: RIGHT_TO_LEFT.test(LETTER.exec(text)?.[0] ?? '') ? 'rtl' : 'ltr' } : {};
