import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { isGooglePlay } from '#/net/buildChannel';
import { openDownload } from '#/settings/addresses';
import { useUpdate } from '#/settings/update/useUpdate';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { WexlyAppIcon } from '#/ui/icons/WexlyAppIcon';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

export function AboutPage() {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const { isUpdateAvailable, hasFailed } = useUpdate();
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <WexlyHeader title={isGooglePlay ? t('About Wexly Varnok') : t('About Wexly')} />
      <View style={styles.content}>
        <WexlyAppIcon />
        {!isUpdateAvailable && !hasFailed && (
          <Text style={styles.small}>{t("You're already using the latest version.")}</Text>
        )}
      </View>
      <View style={styles.footer}>
        {isUpdateAvailable && <WexlyButton text={t('Update')} onPress={openDownload} style={styles.update} />}
        {!isGooglePlay && <Text style={styles.small}>© Wexly</Text>}
      </View>
    </View>
  );
}

const styles = ScaledSheet.create({
  page: { flex: 1, backgroundColor: '#180201' },
  content: { flex: 1, gap: 12, paddingTop: 104 },
  small: { ...textStyles.caption, textAlign: 'center' },
  footer: { alignItems: 'center', paddingBottom: 28 },
  update: { width: '90%', marginBottom: 30 },
});
