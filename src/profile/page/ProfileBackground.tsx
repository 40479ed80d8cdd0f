import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { GradientMask } from '#/platform/drawing/GradientMask';
import { pictureSource } from '#/platform/pictures/pictureSource';

const fading = {
  colors: ['black', 'black', 'rgba(0, 0, 0, 0.1)', 'rgba(0, 0, 0, 0)'],
  locations: [0, 0.36, 0.9, 1],
} as const;

/** A square at the top of the page that fades into it. */
export function ProfileBackground({ imageUrl }: { imageUrl?: string | null }) {
  const { width } = useAppWindow();
  return (
    <View testID="profile-background" style={[styles.square, { width, height: width }]}>
      <GradientMask {...fading}>
        <Image
          source={imageUrl ? pictureSource(imageUrl) : require('#/assets/images/blur-bg.png')}
          style={StyleSheet.absoluteFill}
        />
      </GradientMask>
    </View>
  );
}

const styles = StyleSheet.create({
  square: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
});
