import type { ViewStyle } from 'react-native';

export const fadingTop = { style: { maskImage: 'linear-gradient(transparent, black 24px)' } as ViewStyle };
