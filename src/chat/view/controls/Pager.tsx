import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ComponentProps } from 'react';
import { Pressable, Text, View } from 'react-native';
import type { TextKey } from '#/i18n/i18nKey';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

interface PagerProps {
  index: number;
  count: number;
  onPrevious: () => void;
  onNext: () => void;
  color: string;
  /** Not under a text: smaller, and without a distance of its own. */
  isOnPicture?: boolean;
}

/** "1 / 3" between two arrows, for what has several versions. */
export function Pager({ index, count, onPrevious, onNext, color, isOnPicture = false }: PagerProps) {
  const look = { color, size: isOnPicture ? 14 : 16 };
  return (
    <View style={[styles.row, isOnPicture && styles.onPicture]}>
      <Arrow
        icon={ChevronLeft}
        label={i18nKey('Previous')}
        {...look}
        disabled={index === 0}
        onPress={onPrevious}
      />
      <Text style={[styles.count, { color }]}>{[index + 1, count].join(isOnPicture ? '/' : ' / ')}</Text>
      <Arrow
        icon={ChevronRight}
        label={i18nKey('Next')}
        {...look}
        disabled={index === count - 1}
        onPress={onNext}
      />
    </View>
  );
}

interface ArrowProps extends ComponentProps<typeof Icon> {
  label: TextKey;
  disabled: boolean;
  onPress: () => void;
}

function Arrow({ label, disabled, onPress, ...icon }: ArrowProps) {
  const { t } = useTranslation();
  return (
    <Pressable
      role="button"
      aria-label={t(label)}
      hitSlop={8}
      disabled={disabled}
      onPress={onPress}
      style={disabled && styles.disabled}
    >
      <Icon {...icon} />
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 6 },
  onPicture: { gap: 8, marginTop: 0 },
  count: { fontSize: 12, fontVariant: ['tabular-nums'] },
  disabled: { opacity: 0.35 },
});
