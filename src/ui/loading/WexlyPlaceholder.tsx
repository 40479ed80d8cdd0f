import { Children, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties, cubicBezier } from 'react-native-reanimated';
import { colors } from '#/ui/theme/colors';

interface Props {
  /** The blocks to pulse, each of the size of what will take its place. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** First up to full strength, then down and up for good. */
const pulse: CSSAnimationProperties = {
  animationName: [
    { from: { opacity: 0.8 }, to: { opacity: 1 } },
    { from: { opacity: 1 }, to: { opacity: 0.2 } },
  ],
  animationDuration: 800,
  animationDelay: [0, 800],
  animationIterationCount: [1, 'infinite'],
  animationDirection: ['normal', 'alternate'],
  animationTimingFunction: cubicBezier(0.45, 0, 0.55, 1),
};

/** Turns plain blocks into the skeleton of a list that's loading. */
export function WexlyPlaceholder({ children, style }: Props) {
  const blocks = Children.toArray(children);
  return (
    // A new set of blocks starts anew, so that all of them always pulse in step.
    <View key={blocks.length} style={style}>
      {blocks.map((block, i) =>
        isValidElement<{ style?: StyleProp<ViewStyle> }>(block) ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the blocks have no other identity
          <Animated.View key={i} style={[block.props.style, styles.block, pulse]}>
            {block}
          </Animated.View>
        ) : (
          block
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { backgroundColor: colors.surface },
});
