import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { Loading } from '#/ui/loading/Loading';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

/** Fills a viewer while its content is still being made. */
export function ModalLoadingContent() {
  const { t } = useTranslation();
  return (
    <View style={styles.area}>
      <Loading size={60} color="rgba(255, 255, 255, 0.8)" />
      <Text style={styles.text}>{t('Preparing content, please wait...')}</Text>
    </View>
  );
}

const styles = ScaledSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, paddingHorizontal: 16 },
  text: { ...textStyles.large, lineHeight: 22, textAlign: 'center' },
});
