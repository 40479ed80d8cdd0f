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
}

/** "1 / 3" between two arrows, for what has several versions. */
export function Pager({ index, count, onPrevious, onNext, color }: PagerProps) {
  return (
    <View style={styles.row}>
      <Arrow
        icon={ChevronLeft}
        label={i18nKey('Previous')}
        color={color}
        disabled={index === 0}
        onPress={onPrevious}
      />
      <Text style={[styles.count, { color }]}>
        {index + 1} / {count}
      </Text>
      <Arrow
        icon={ChevronRight}
        label={i18nKey('Next')}
        color={color}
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
      <Icon size={16} {...icon} />
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 6 },
  count: { fontSize: 12, fontVariant: ['tabular-nums'] },
  disabled: { opacity: 0.35 },
});
