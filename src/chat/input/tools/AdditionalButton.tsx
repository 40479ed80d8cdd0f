import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { useTranslation } from '#/i18n/useTranslation';
import { VectorAnimation } from '#/media/VectorAnimation';
import type { VectorPlayerHandle } from '#/platform/pictures/VectorPlayer';
import { Icon } from '#/ui/icons/Icon';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { withDrawer } from './AdditionalDrawer';
import { RedDot } from './RedDot';

const turning = withDrawer('transform');
const ENTERING_FRAMES = [204, 238] as const;

interface Props {
  /** "input" while the user types: the plus gives way to a short animation. */
  variant?: 'drawer' | 'input';
  isOpen: boolean;
  showRedDot: boolean;
  onPress: () => void;
}

/** Opens and closes the drawer under the input. */
export function AdditionalButton({ variant = 'drawer', isOpen, showRedDot, onPress }: Props) {
  const { t } = useTranslation();
  return (
    <Pressable
      role="button"
      aria-label={t('More tools')}
      aria-expanded={isOpen}
      hitSlop={10}
      onPress={onPress}
      style={styles.button}
    >
      {variant === 'input' ? (
        <Entering />
      ) : (
        <>
          <Animated.View style={[{ transform: [{ rotate: isOpen ? '135deg' : '0deg' }] }, turning]}>
            <Icon icon={CirclePlus} size={s(26)} />
          </Animated.View>
          {showRedDot && <RedDot />}
        </>
      )}
    </Pressable>
  );
}

/** Plays once and rests on its last frame. */
function Entering() {
  const animation = useRef<VectorPlayerHandle>(null);
  useEffect(() => {
    const frame = requestAnimationFrame(() => animation.current?.play(...ENTERING_FRAMES));
    return () => cancelAnimationFrame(frame);
  }, []);
  return (
    <VectorAnimation
      ref={animation}
      source="InputToggleAnimation"
      autoPlay={false}
      style={StyleSheet.absoluteFill}
    />
  );
}

const styles = ScaledSheet.create({
  button: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
});
