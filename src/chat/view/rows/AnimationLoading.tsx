import { StyleSheet, View } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { useTranslation } from '#/i18n/useTranslation';

const DELAYS = [0, 200, 400];

const pulse: CSSAnimationProperties = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0.2 } },
  animationDuration: 600,
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
};

/** The three dots of somebody who is writing. They pulse without JavaScript. */
export function AnimationLoading({ color = 'white' }: { color?: string }) {
  const { t } = useTranslation();
  return (
    <View role="progressbar" aria-label={t('Loading')} style={styles.row}>
      {DELAYS.map((animationDelay) => (
        <Animated.View
          key={animationDelay}
          style={[styles.dot, { backgroundColor: color }, pulse, { animationDelay }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: 34, height: 20, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  dot: { width: 7, height: 7, borderRadius: 3.5 },
});
