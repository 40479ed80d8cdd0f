import ArrowDown from 'lucide-react-native/icons/arrow-down';
import { Animated, StyleSheet } from 'react-native';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { PULL_REFRESH_CONFIG } from './pullGesture';
import type { Pull } from './usePullToRefresh';

const { ARROW_INITIAL_OFFSET, MAX_PULL_DISTANCE, RESTING_POSITION } = PULL_REFRESH_CONFIG;

/** Pulls from which the sign and its arrow are seen. */
const SIGN_FROM = 15;
const ARROW_FROM = 90;
const SIGN_SIZE = 32;

/** Stands in the gap that opens above the feed while it's pulled down. */
export function PullIndicator({ pull, refreshing }: { pull: Pull; refreshing: boolean }) {
  const { pullDownPosition, rotation, arrowOpacity } = pull;
  const between = (inputRange: number[], outputRange: number[]) =>
    pullDownPosition.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
  // It stays in the middle of the gap.
  const middle = (gap: number) => Math.max(ARROW_INITIAL_OFFSET, (gap - SIGN_SIZE) / 2);
  const sign = {
    opacity: between([SIGN_FROM, RESTING_POSITION], [0, 1]),
    transform: [{ translateY: between([0, MAX_PULL_DISTANCE], [middle(0), middle(MAX_PULL_DISTANCE)]) }],
  };
  const arrow = {
    opacity: Animated.multiply(between([ARROW_FROM, ARROW_FROM + 1], [0, 1]), arrowOpacity),
    transform: [{ rotate: rotation.interpolate({ inputRange: [0, 360], outputRange: ['0deg', '360deg'] }) }],
  };

  return (
    <Animated.View style={[styles.area, sign]}>
      <Animated.View style={styles.sign}>
        {refreshing ? (
          <Loading />
        ) : (
          <Animated.View style={arrow}>
            <Icon icon={ArrowDown} size={18} />
          </Animated.View>
        )}
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: MAX_PULL_DISTANCE,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  sign: {
    width: SIGN_SIZE,
    height: SIGN_SIZE,
    borderRadius: SIGN_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.12)',
  },
});
