import Pin from 'lucide-react-native/icons/pin';
import PinOff from 'lucide-react-native/icons/pin-off';
import Trash from 'lucide-react-native/icons/trash-2';
import type { ComponentProps } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';

const WIDTH = 148;

interface Props {
  /** Under a row that lies still there are no buttons, only their place. */
  isShown: boolean;
  /** The buttons of a row that closes can be seen, and no more: a second tap would undo what the first did. */
  isClosing: boolean;
  /** How far the row is moved, from 0 to minus the width of this panel. */
  drag: SharedValue<number>;
  isPinned?: boolean;
  onDelete: () => void;
  onPin: () => void;
}

/** Comes in from the right, fixed to the edge of the row that is swiped away. */
export function SwipeActions({ isShown, isClosing, drag, isPinned, onDelete, onPin }: Props) {
  const { t } = useTranslation();
  const following = useAnimatedStyle(() => ({
    transform: [{ translateX: Math.min(WIDTH, Math.max(0, WIDTH + drag.get())) }],
  }));
  return (
    <Animated.View aria-hidden={isClosing} style={[styles.panel, isClosing && styles.closing, following]}>
      {isShown && (
        <>
          <Action icon={Trash} label={t('Delete')} color="#E5484D" onPress={onDelete} />
          <Action
            icon={isPinned ? PinOff : Pin}
            label={t(isPinned ? 'Unpinned' : 'Pinned')}
            color="#E08A3C"
            onPress={onPin}
          />
        </>
      )}
    </Animated.View>
  );
}

interface ActionProps {
  icon: ComponentProps<typeof Icon>['icon'];
  label: string;
  color: string;
  onPress: () => void;
}

const Action = ({ icon, label, color, onPress }: ActionProps) => (
  <Pressable
    role="button"
    aria-label={label}
    onPress={onPress}
    style={[styles.action, { backgroundColor: color }]}
  >
    <Icon icon={icon} size={20} />
    <Text style={styles.label}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  panel: { flexDirection: 'row', width: WIDTH },
  closing: { pointerEvents: 'none' },
  action: { width: WIDTH / 2, alignItems: 'center', justifyContent: 'center', gap: 4 },
  label: { color: colors.text, fontSize: 11 },
});
