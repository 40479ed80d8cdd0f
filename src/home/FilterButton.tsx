import Filter from 'lucide-react-native/icons/sliders-horizontal';
import { Pressable } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { BadgeDot } from '#/ui/icons/BadgeDot';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

interface Props {
  onPress: () => void;
  /** The filter leaves something out. */
  isOn?: boolean;
  /** There is something new in it. */
  hasDot?: boolean;
}

/** Opens the filter of the feed or of a search. */
export function FilterButton({ onPress, isOn = false, hasDot = false }: Props) {
  const { t } = useTranslation();
  return (
    <Pressable
      role="button"
      aria-label={t('Filter')}
      onPress={onPress}
      hitSlop={8}
      style={[styles.button, isOn && styles.on]}
    >
      <Icon icon={Filter} size={s(16)} />
      {hasDot && <BadgeDot />}
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  button: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surfaceRaised,
  },
  on: { backgroundColor: colors.accent },
});
