import type { ScrollView } from 'react-native';

/** Lets a mouse turn the pages of a column, one at a time. Gives the function that ends it. A phone has no mouse. */
export const pageByMouse = (_column: ScrollView): (() => void) | undefined => undefined;
