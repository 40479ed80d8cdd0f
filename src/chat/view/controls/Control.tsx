import type { ComponentProps } from 'react';
import { Pressable } from 'react-native';
import type { TextKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

export const CONTROL_SIZE = 28;
export const CONTROL_GAP = 8;

interface ControlProps {
  icon: ComponentProps<typeof Icon>['icon'];
  label: TextKey;
  /** Of a control that is on or off. */
  isOn?: boolean;
  /** Of a control that opens something beside it. */
  isOpen?: boolean;
  /** A spinner in place of the icon; presses do nothing. */
  isBusy?: boolean;
  onPress: () => void;
}

/** A round button beside or under a message. */
export function Control({ icon, label, isOn, isOpen, isBusy, onPress }: ControlProps) {
  const { t } = useTranslation();
  return (
    <Pressable
      role="button"
      aria-label={t(label)}
      aria-pressed={isOn}
      aria-expanded={isOpen}
      aria-busy={isBusy}
      disabled={isBusy}
      hitSlop={CONTROL_GAP / 2}
      onPress={onPress}
      style={({ pressed }) => [styles.control, isOpen && styles.open, pressed && styles.pressed]}
    >
      {isBusy ? <Loading size={16} color="white" /> : <Icon icon={icon} size={16} isFilled={isOn} />}
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  // Dark, to be seen on any picture.
  control: {
    width: CONTROL_SIZE,
    height: CONTROL_SIZE,
    borderRadius: CONTROL_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  open: { backgroundColor: 'rgba(255, 255, 255, 0.35)' },
  pressed: { opacity: 0.6 },
});
