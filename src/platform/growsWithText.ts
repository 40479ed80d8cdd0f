import { Platform, type TextStyle } from 'react-native';

/** A phone's input of several lines grows with its text by itself; a browser's must be told. */
export const growsWithText = (Platform.OS === 'web' ? { fieldSizing: 'content' } : {}) as TextStyle;
