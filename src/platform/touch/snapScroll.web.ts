import type { ViewStyle } from 'react-native';

export const snapRow = { scrollSnapType: 'x mandatory' } as ViewStyle;
export const snapCard = { scrollSnapAlign: 'center' } as ViewStyle;
export const snapColumn = { scrollSnapType: 'y mandatory' } as ViewStyle;
export const snapStart = { scrollSnapAlign: 'start' } as ViewStyle;
export const snapPage = { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle;
