import { Image } from 'expo-image';
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import Svg, { Circle, Defs, Path, RadialGradient, Stop } from 'react-native-svg';
import { colors } from '#/ui/theme/colors';
import { ThemeContext } from '#/ui/theme/ThemeContext';

interface Props {
  /** Where the middle of the logo stands. */
  centerY: number;
  logoSize: number;
}

const breathing: CSSAnimationProperties = {
  animationName: {
    from: { opacity: 0.6, transform: [{ scale: 0.94 }] },
    to: { opacity: 1, transform: [{ scale: 1.06 }] },
  },
  animationDuration: 4000,
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
  animationTimingFunction: 'ease-in-out',
};

const twinkling: CSSAnimationProperties = {
  animationName: {
    from: { opacity: 0, transform: [{ scale: 0.4 }] },
    to: { opacity: 0.8, transform: [{ scale: 1 }] },
  },
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
  animationTimingFunction: 'ease-in-out',
};

/** Small copies of the logo's star: place from the logo's middle and size, in logos; time in ms. */
const stars = [
  { x: -0.86, y: -0.34, size: 0.1, time: 2600 },
  { x: 0.82, y: -0.56, size: 0.14, time: 3400 },
  { x: -0.68, y: 0.62, size: 0.07, time: 2200 },
  { x: 0.94, y: 0.3, size: 0.08, time: 2900 },
  { x: 0.3, y: 0.78, size: 0.06, time: 3800 },
];

/** The app's picture, with a warm light that breathes behind the logo and stars that twinkle around it. */
export function LoginBackdrop({ centerY, logoSize }: Props) {
  const { imageBackground } = useContext(ThemeContext);
  const light = logoSize * 3;
  return (
    <View style={styles.fill} aria-hidden>
      <Image source={imageBackground} style={StyleSheet.absoluteFill} contentFit="cover" />
      <View style={[styles.middle, { top: centerY }]}>
        <Animated.View style={[{ width: light, height: light }, breathing]}>
          <Svg width="100%" height="100%" viewBox="0 0 100 100">
            <Defs>
              <RadialGradient id="light">
                <Stop offset="0" stopColor="#E5837A" stopOpacity={0.5} />
                <Stop offset="0.45" stopColor={colors.accent} stopOpacity={0.28} />
                <Stop offset="1" stopColor={colors.accent} stopOpacity={0} />
              </RadialGradient>
            </Defs>
            <Circle cx={50} cy={50} r={50} fill="url(#light)" />
          </Svg>
        </Animated.View>
        {stars.map(({ x, y, size, time }) => (
          <Animated.View
            key={time}
            style={[
              styles.star,
              { width: size * logoSize, height: size * logoSize, left: x * logoSize, top: y * logoSize },
              twinkling,
              { animationDuration: time },
            ]}
          >
            <Svg width="100%" height="100%" viewBox="0 0 24 24">
              <Path d="M12 0c1 8 4 11 12 12-8 1-11 4-12 12-1-8-4-11-12-12 8-1 11-4 12-12Z" fill="#FFE1D6" />
            </Svg>
          </Animated.View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  // A point that everything is centred on.
  middle: {
    position: 'absolute',
    left: '50%',
    width: 0,
    height: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
  star: { position: 'absolute' },
});
