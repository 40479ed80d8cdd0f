import { Text, type TextInputProps, View } from 'react-native';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { WexlyInput } from './WexlyInput';

const MAX_LENGTH = 500;

/** A reason in the user's own words, with a count of its characters. */
export function ReasonField({ style, ...input }: TextInputProps & { value: string }) {
  const { length } = input.value;
  return (
    <View style={styles.column}>
      <WexlyInput
        multiline
        maxLength={MAX_LENGTH}
        aria-label={input.placeholder}
        style={[styles.field, style]}
        {...input}
      />
      <Text style={[styles.count, length >= MAX_LENGTH && styles.full]}>{`${length}/${MAX_LENGTH}`}</Text>
    </View>
  );
}

const styles = ScaledSheet.create({
  column: { gap: 6 },
  field: { height: 110, fontSize: 14, lineHeight: 20, textAlignVertical: 'top' },
  count: { ...textStyles.caption, textAlign: 'right' },
  full: { color: '#FF5454' },
});
