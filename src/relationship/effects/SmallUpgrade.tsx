import { StyleSheet, View } from 'react-native';
import { VectorAnimation } from '#/media/VectorAnimation';

/** A burst around the badge. Touches pass through it. */
export const SmallUpgrade = ({ onAnimationFinish }: { onAnimationFinish: () => void }) => (
  <View style={styles.layer} testID="level-up">
    <VectorAnimation
      source="SmallLevelUpAnimation"
      onEnd={(cancelled) => cancelled || onAnimationFinish()}
      style={styles.animation}
    />
  </View>
);

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: -65,
    left: -45,
    right: 0,
    bottom: 0,
    zIndex: 1000,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  animation: { width: 200, height: 200 },
});
