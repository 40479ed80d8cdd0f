import type { ViewStyle } from 'react-native';

/**
 * Styles for a scrolled row that comes to rest with a card in the middle, and for its cards; and for a column
 * that comes to rest with the start of one of its parts at its own. The `snapToInterval` of either does it on a
 * phone, and nothing in a browser.
 */
export const snapRow: ViewStyle = {};
export const snapCard: ViewStyle = {};
export const snapColumn: ViewStyle = {};
export const snapStart: ViewStyle = {};
/** A part of a column that no fling passes. */
export const snapPage: ViewStyle = {};
