import type { ViewStyle } from 'react-native';

/**
 * Styles for a view whose children stand in another order on the screen than in the tree, and for each child. A
 * phone's screen reader goes by the screen; a browser's, and its Tab key, must be told.
 */
export const readInOrder: ViewStyle = {};
export const readAs = (_position: number): ViewStyle => ({});
