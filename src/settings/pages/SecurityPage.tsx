import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { legalPageUrl } from '#/net/website';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import { SettingsLayout } from '#/settings/pieces/SettingsLayout';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

export function SecurityPage() {
  const { t } = useTranslation();
  const covered = [
    t('Text and voice messages'),
    t('Viewing history'),
    t('Private memories and characters'),
    t('Image generation record'),
    t('Status updates'),
  ];
  return (
    <SettingsLayout title={t('Security Notifications')}>
      <View style={styles.sign}>
        <Icon icon={ShieldCheck} size={s(80)} color={colors.accentLight} />
      </View>
      <View style={[styles.card, styles.notice]}>
        <Text style={styles.title}>{t('Your chats and accounts are encrypted')}</Text>
        <Text style={styles.text}>
          {t(
            'End-to-end encryption keeps your personal chats between you and the characters you choose. Not even Wexly can see or read them, unless you choose to share them. This includes your:',
          )}
        </Text>
        <View style={styles.list}>
          {covered.map((item) => (
            <Text key={item} style={styles.text}>{`• ${item}`}</Text>
          ))}
        </View>
      </View>
      <WexlyCell
        isLink
        title={t('Privacy Policy')}
        onPress={() => openInAppBrowser(legalPageUrl('/privacy-policy'))}
        style={[styles.card, styles.policy]}
      />
    </SettingsLayout>
  );
}

const styles = ScaledSheet.create({
  sign: { alignItems: 'center', marginTop: 22, marginBottom: 10 },
  card: { marginHorizontal: 10, borderRadius: 12, backgroundColor: colors.surfaceHigh },
  notice: { gap: 10, padding: 20 },
  title: textStyles.large,
  text: { ...textStyles.body, lineHeight: 18 },
  list: { gap: 6 },
  policy: { marginTop: 6, paddingHorizontal: 16 },
});
