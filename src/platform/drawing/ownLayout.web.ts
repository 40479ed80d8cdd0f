import type { ViewStyle } from 'react-native';

export const ownLayout = { position: 'absolute', inset: 0, contain: 'strict' } as ViewStyle;
