import Check from 'lucide-react-native/icons/check';
import { Pressable, type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  checked: boolean;
  onChecked: () => void;
  label: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function CheckItem({ checked, onChecked, label, disabled, style }: Props) {
  return (
    <Pressable
      role="radio"
      aria-checked={checked}
      disabled={disabled}
      onPress={onChecked}
      style={[styles.item, disabled && styles.disabled, style]}
    >
      <CheckMark checked={checked} />
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

export const CheckMark = ({ checked }: Pick<Props, 'checked'>) => (
  <View style={[styles.ring, checked && styles.filled]}>
    {checked && <Icon icon={Check} size={s(12)} color="black" />}
  </View>
);

const styles = ScaledSheet.create({
  item: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: 6 },
  disabled: { opacity: 0.3 },
  ring: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: colors.text,
  },
  filled: { backgroundColor: colors.text },
  label: { ...textStyles.small, flexShrink: 1 },
});
