import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useIsUnreachable } from '#/lib/untilLoaded';
import { colors } from '#/ui/theme/colors';

/** Stands where a part of the app is seen while its code is fetched. */
export function AwaitedCode() {
  const { t } = useTranslation();
  const isUnreachable = useIsUnreachable();
  return (
    <View style={styles.column}>
      <ActivityIndicator aria-label={t('Loading')} color={colors.text} />
      {isUnreachable && (
        <Text role="alert" style={styles.notice}>
          {t("We can't reach Wexly right now. We'll keep trying.")}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 16 },
  notice: {
    maxWidth: 270,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: colors.textMuted,
  },
});
