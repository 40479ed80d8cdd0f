import type { ViewStyle } from 'react-native';

export const snapRow = { scrollSnapType: 'x mandatory' } as ViewStyle;
export const snapCard = { scrollSnapAlign: 'center' } as ViewStyle;
