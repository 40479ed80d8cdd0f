import { Image } from 'expo-image';
import { type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from './colors';
import { ThemeContext } from './ThemeContext';

interface Props {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Keeps the content clear of the status bar and of the system's navigation area. */
  safeArea?: boolean;
}

/** What most screens stand on. */
export function AppBackground({ children, style, safeArea = true }: Props) {
  const { imageBackground } = useContext(ThemeContext);
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, safeArea && { paddingTop: top, paddingBottom: bottom }, style]}>
      <Image
        source={imageBackground}
        style={StyleSheet.absoluteFill}
        contentFit="cover"
        priority="high"
        cachePolicy="memory"
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.base },
});
