import type { ViewStyle } from 'react-native';

/**
 * The style of a list that fills its parent, and whose rows change while it scrolls. A browser would lay out all
 * that is around it again each time; a phone doesn't.
 */
export const ownLayout: ViewStyle = { flex: 1 };
