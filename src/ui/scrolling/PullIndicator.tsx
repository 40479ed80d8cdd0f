import ArrowDown from 'lucide-react-native/icons/arrow-down';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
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
  const { pullDownPosition, rotation, backing, refreshingVal } = pull;
  const sign = useAnimatedStyle(() => {
    const length = pullDownPosition.get();
    const middle = Math.min(length, MAX_PULL_DISTANCE) / 2 - SIGN_SIZE / 2;
    return {
      opacity: Math.min(1, Math.max(0, (length - SIGN_FROM) / (RESTING_POSITION - SIGN_FROM))),
      transform: [{ translateY: Math.max(ARROW_INITIAL_OFFSET, middle) }],
    };
  });
  const arrow = useAnimatedStyle(() => ({
    opacity: pullDownPosition.get() > ARROW_FROM && !backing.get() && !refreshingVal.get() ? 1 : 0,
    transform: [{ rotate: `${rotation.get()}deg` }],
  }));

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
