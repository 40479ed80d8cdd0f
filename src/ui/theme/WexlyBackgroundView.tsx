import { Image, type ImageContentFit, type ImageContentPosition, type ImageProps } from 'expo-image';
import { type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { Blur } from '#/platform/drawing/Blur';
import { GradientMask, type GradientMaskProps } from '#/platform/drawing/GradientMask';
import { ThemeContext } from './ThemeContext';
import { WarmGradient } from './WarmGradient';

interface Props {
  children?: ReactNode;
  /** Of the content; the layers behind it always fill the view. */
  style?: StyleProp<ViewStyle>;
  safeArea?: boolean;
  backgroundColor?: string;
  /** A picture that fills the view. */
  backgroundSource?: ImageProps['source'];
  /** Adds the house's diagonal gradient. */
  backgroundGradient?: boolean;
  /** A picture that fades out downwards. */
  headerImageSource?: ImageProps['source'];
  /** When it changes, the old header picture goes at once instead of staying until the new one is there. */
  headerImageKey?: string;
  /** Moves the header picture down, or up when negative. */
  headerImageOffset?: number;
  headerImageFit?: ImageContentFit;
  headerImagePosition?: ImageContentPosition;
  gradientColors?: GradientMaskProps['colors'];
  gradientLocations?: GradientMaskProps['locations'];
  gradientStart?: GradientMaskProps['start'];
  gradientEnd?: GradientMaskProps['end'];
  /** Blurs what lies behind the view. */
  blur?: boolean;
}

/** A record with an empty address is how callers say that a character has no picture. */
function holdsPicture(source: ImageProps['source']): boolean {
  if (typeof source === 'object' && source && 'uri' in source) return Boolean(source.uri);
  return Boolean(source);
}

/** The layers behind drawers and profiles, from the bottom up: colour, picture, gradient, fading header picture. */
export function WexlyBackgroundView({
  children,
  style,
  safeArea = true,
  backgroundColor,
  backgroundSource,
  backgroundGradient = false,
  headerImageSource,
  headerImageKey,
  headerImageOffset = 0,
  headerImageFit = 'cover',
  headerImagePosition,
  gradientColors = ['rgba(0,0,0,1)', 'rgba(0,0,0,0.03)', 'rgba(0,0,0,0)'],
  gradientLocations = [0.25, 0.5, 1],
  gradientStart,
  gradientEnd,
  blur = false,
}: Props) {
  const { color } = useContext(ThemeContext);
  const { height } = useAppWindow();
  const header = {
    source: headerImageSource,
    recyclingKey: headerImageKey,
    contentFit: headerImageFit,
    contentPosition: headerImagePosition,
    style: StyleSheet.absoluteFill,
  };
  const Content = safeArea ? SafeAreaView : View;
  return (
    <View style={styles.view}>
      {blur && <Blur intensity={50} seeThrough />}
      {backgroundColor && <View style={[StyleSheet.absoluteFill, { backgroundColor }]} />}
      {backgroundSource && (
        <Image
          source={backgroundSource}
          style={[StyleSheet.absoluteFill, { backgroundColor: color }]}
          priority="high"
        />
      )}
      {backgroundGradient && <WarmGradient />}
      {holdsPicture(headerImageSource) && (
        <GradientMask
          colors={gradientColors}
          locations={gradientLocations}
          start={gradientStart}
          end={gradientEnd}
        >
          <View style={[StyleSheet.absoluteFill, { transform: [{ translateY: headerImageOffset }] }]}>
            <Image {...header} />
          </View>
          {headerImageOffset < 0 && (
            // The strip that the picture leaves when it's moved up shows its reflection.
            <View
              style={[
                StyleSheet.absoluteFill,
                { transform: [{ translateY: headerImageOffset + height }, { scaleY: -1 }] },
              ]}
            >
              <Image {...header} />
            </View>
          )}
        </GradientMask>
      )}
      <Content style={[styles.view, style]}>{children}</Content>
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1 },
});
