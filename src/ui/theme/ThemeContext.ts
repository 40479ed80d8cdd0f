import { createContext } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { colors } from './colors';

interface Theme {
  /** Fills every screen, and shows until the picture over it has loaded. */
  color: string;
  imageBackground: ImageSourcePropType;
}

export const ThemeContext = createContext<Theme>({
  color: colors.base,
  imageBackground: require('#/assets/images/background.png'),
});
