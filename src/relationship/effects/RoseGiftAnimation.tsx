import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';

const RUN_MS = 800;

const rising: CSSAnimationProperties = {
  animationName: {
    from: { opacity: 0, transform: [{ translateY: 0 }, { scale: 0.8 }] },
    '30%': { opacity: 1, transform: [{ translateY: -37.5 }, { scale: 1 }] },
    to: { opacity: 0, transform: [{ translateY: -108.5 }, { scale: 0.8 }] },
  },
  animationDuration: RUN_MS,
  animationTimingFunction: 'ease-in-out',
  animationFillMode: 'both',
};

interface Props {
  visible: boolean;
  expValue: number;
  /** Raised for every gift: the tag begins again, and only its last run reports its end. */
  triggerCount: number;
  onAnimationEnd: () => void;
}

/** The experience of a gift, rising from the button that sent it. */
export const RoseGiftAnimation = ({ visible, triggerCount, ...tag }: Props) =>
  visible && <Tag key={triggerCount} {...tag} />;

function Tag({ expValue, onAnimationEnd }: Pick<Props, 'expValue' | 'onAnimationEnd'>) {
  const end = useEffectEvent(onAnimationEnd);
  useEffect(() => {
    const timer = setTimeout(() => end(), RUN_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <Animated.View style={[styles.tag, rising]}>
      <LinearGradient
        colors={['rgba(206, 56, 91, 0)', 'rgba(226, 82, 122, 0.95)', 'rgba(206, 56, 91, 0)']}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={styles.ribbon}
      />
      <Text allowFontScaling={false} style={styles.text}>
        EXP+{expValue}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tag: { width: 111, height: 36, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  ribbon: { position: 'absolute', left: 0, right: 0, height: 22 },
  text: {
    fontSize: 12,
    color: 'white',
    textShadowColor: 'rgba(0, 0, 0, 0.3)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 2,
  },
});
