import Info from 'lucide-react-native/icons/info';
import LogOut from 'lucide-react-native/icons/log-out';
import { type ComponentProps, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { useTranslation } from '#/i18n/useTranslation';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { vibrate } from '#/ui/controls/haptics';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

const HOLD_MS = 500;
const MARGIN = 12;
const WIDTH = 84.5;

/** The app's only control over a game. After a long press it can be moved along the top edge. */
export function GamePill({ onInfo, onExit }: { onInfo: () => void; onExit: () => void }) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  const { width } = useAppWindow();
  const [isDragged, setIsDragged] = useState(false);
  const offset = useSharedValue(0);
  const start = useSharedValue(0);
  const wasLifted = useRef(false);
  const most = s(MARGIN);
  const least = most + s(WIDTH) - width;

  function lift() {
    wasLifted.current = true;
    setIsDragged(true);
    vibrate('Light');
  }

  const drag = Gesture.Pan()
    .activateAfterLongPress(HOLD_MS)
    .onStart(() => {
      start.set(offset.get());
      scheduleOnRN(lift);
    })
    .onUpdate(({ translationX }) => offset.set(Math.min(most, Math.max(least, start.get() + translationX))))
    .onFinalize(() => scheduleOnRN(setIsDragged, false));
  // A browser ends a drag with a click, which is no press. The next press, also by a key, is one.
  const pressing = (act: () => void) => ({
    onPressIn() {
      wasLifted.current = false;
    },
    onPress() {
      if (!wasLifted.current) act();
      wasLifted.current = false;
    },
  });
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  return (
    <>
      {/* The game's frame would swallow the pointer. */}
      {isDragged && <View style={StyleSheet.absoluteFill} testID="drag-shield" />}
      <GestureDetector gesture={drag}>
        <Animated.View style={[styles.pill, isDragged && styles.lifted, { top: top + s(6) }, moved]}>
          <PillButton icon={Info} label={t('Info')} {...pressing(onInfo)} />
          <View style={styles.divider} />
          <PillButton icon={LogOut} label={t('Exit')} {...pressing(onExit)} />
        </Animated.View>
      </GestureDetector>
    </>
  );
}

type ButtonProps = Pick<ComponentProps<typeof Icon>, 'icon'> & {
  label: string;
  onPressIn: () => void;
  onPress: () => void;
};

const PillButton = ({ icon, label, ...events }: ButtonProps) => (
  <Pressable role="button" aria-label={label} hitSlop={8} {...events} style={styles.button}>
    <Icon icon={icon} size={s(18)} />
  </Pressable>
);

const styles = ScaledSheet.create({
  pill: {
    position: 'absolute',
    right: MARGIN,
    width: WIDTH,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    borderWidth: 0.5,
    borderRadius: 16,
    borderColor: colors.outline,
    backgroundColor: colors.shade,
  },
  lifted: { borderColor: colors.textSecondary },
  button: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
  divider: { width: 0.5, height: 16, backgroundColor: colors.outline },
});
