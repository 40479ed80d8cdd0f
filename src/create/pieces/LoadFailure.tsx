/*
 * Shows a notice that loading failed, with a button to try again.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';

/** Under a form's header: a part of what is being edited has not come. */
export function LoadFailure({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  // There is no state in here: the notice stays, and the button can be pressed again, until the
  // parent stops rendering it.
  return (
    <View style={styles.notice}>
      <Text role="alert" style={styles.text}>
        {t('Load failed')}
      </Text>
      <WexlyButton text={t('Retry')} onPress={onRetry} style={styles.button} textStyle={textStyles.small} />
    </View>
  );
}

/**
 * The body style is spread first, so that the flex and the error colour after it hold. The flex
 * lets the text fill the row and keeps the button at the end.
 */
const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 16,
    marginBottom: 8,
    padding: 10,
    borderRadius: 10,
    backgroundColor: colors.shade,
  },
  text: { ...textStyles.body, flex: 1, color: colors.errorText },
  button: { height: 30, paddingHorizontal: 16 },
});
