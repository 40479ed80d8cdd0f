import type { ViewStyle } from 'react-native';

/**
 * Styles for a scrolled row that comes to rest with a card in the middle, and for its cards. The row's
 * `snapToInterval` does it on a phone, and nothing in a browser.
 */
export const snapRow: ViewStyle = {};
export const snapCard: ViewStyle = {};
