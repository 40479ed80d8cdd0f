import { Image, type ImageProps } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ChosenMark } from '#/chat/settings/frame/ChosenMark';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { BACKGROUND_RATIO } from './pickBackground';

interface Props {
  label: string;
  isSelected: boolean;
  onPress: () => void;
  color?: string;
  /** Fills it. */
  picture?: ImageProps['source'];
  children?: ReactNode;
}

/** One of the backgrounds to choose from, in the shape of a screen. */
export function Tile({ label, isSelected, onPress, color, picture, children }: Props) {
  const [isLoading, setIsLoading] = useState(!!picture);
  return (
    <Pressable
      role="radio"
      aria-label={label}
      aria-checked={isSelected}
      onPress={onPress}
      style={[styles.tile, !!color && { backgroundColor: color }]}
    >
      {!!picture && (
        <Image
          source={picture}
          onLoadStart={() => setIsLoading(true)}
          onLoadEnd={() => setIsLoading(false)}
          style={StyleSheet.absoluteFill}
        />
      )}
      {isLoading && (
        <View style={tileMask}>
          <Loading />
        </View>
      )}
      {children}
      {isSelected && (
        <View style={styles.frame}>
          <ChosenMark />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tile: {
    aspectRatio: BACKGROUND_RATIO,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: colors.surfaceRaised,
  },
  mask: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 10,
    backgroundColor: colors.scrim,
  },
  frame: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    padding: 7,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: 'rgba(243, 162, 49, 1)',
    pointerEvents: 'none',
  },
});

/** Dims a tile, and holds what is said over it. */
export const tileMask = styles.mask;
