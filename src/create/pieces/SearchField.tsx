import Search from 'lucide-react-native/icons/search';
import X from 'lucide-react-native/icons/x';
import { StyleSheet, TextInput, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
}

/** Narrows the list below it. */
export function SearchField({ value, onChange, placeholder }: Props) {
  const { t } = useTranslation();
  return (
    <View style={styles.field}>
      <Icon icon={Search} size={18} color={colors.textMuted} />
      <TextInput
        aria-label={t('Search')}
        value={value}
        onChangeText={onChange}
        placeholder={placeholder}
        placeholderTextColor={colors.textDisabled}
        returnKeyType="search"
        style={styles.input}
      />
      {!!value && <IconButton icon={X} label={t('Clear')} size={24} onPress={() => onChange('')} />}
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderRadius: 20,
    backgroundColor: colors.surface,
  },
  input: { ...textStyles.small, flex: 1, minWidth: 0, minHeight: 40, paddingVertical: 0 },
});
