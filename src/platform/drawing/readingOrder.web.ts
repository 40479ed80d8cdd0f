import type { ViewStyle } from 'react-native';

export const readInOrder = { readingFlow: 'source-order' } as ViewStyle;
// As a text: a number would be taken for points.
export const readAs = (position: number) => ({ readingOrder: String(position) }) as ViewStyle;
