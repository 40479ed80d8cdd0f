import { type Ref, useState } from 'react';
import {
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextInputSelectionChangeEvent,
  View,
} from 'react-native';
import { colors } from '#/ui/theme/colors';

interface Props extends TextInputProps {
  /** Stands under the field when it isn't empty. */
  errorText?: string;
  ref?: Ref<TextInput>;
}

/** The platform's text field in the house's look; whatever else it's given goes to the platform's. */
export function WexlyInput({ errorText, style, onFocus, onBlur, onSelectionChange, ...rest }: Props) {
  const [focused, setFocused] = useState(false);
  // A field of several lines is told its own selection again whenever it's redrawn: Android otherwise
  // moves the cursor to the end while a text is edited in the middle.
  const [selection, setSelection] = useState<TextInputSelectionChangeEvent['nativeEvent']['selection']>();
  // A single line takes at least this much, and more where the system's letters are larger.
  const { height, ...look } = StyleSheet.flatten(style) ?? {};
  return (
    <View>
      <TextInput
        placeholderTextColor={colors.textDisabled}
        selection={rest.multiline && focused ? selection : undefined}
        aria-invalid={Boolean(errorText)}
        {...rest}
        onFocus={(event) => {
          setFocused(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          setSelection(undefined);
          onBlur?.(event);
        }}
        onSelectionChange={(event) => {
          if (rest.multiline && focused) setSelection(event.nativeEvent.selection);
          onSelectionChange?.(event);
        }}
        style={[
          styles.field,
          look,
          rest.multiline ? { height } : { minHeight: height },
          focused && styles.focused,
        ]}
      />
      {errorText ? (
        <Text role="alert" style={styles.error}>
          {errorText}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    padding: 10,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.divider,
    backgroundColor: colors.surface,
    color: colors.text,
    fontSize: 13,
    lineHeight: 16,
  },
  focused: { borderColor: 'rgba(255,255,255,0.3)' },
  error: { marginTop: 3, fontSize: 12, color: colors.errorText },
});
