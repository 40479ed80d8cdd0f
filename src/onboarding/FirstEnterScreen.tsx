import { StyleSheet, Text } from 'react-native';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { type LegalPage, legalPageUrl } from '#/net/website';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import { useAuthStore } from '#/stores/useAuthStore';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { colors } from '#/ui/theme/colors';

/** Greets a new account with the terms. It comes back after a restart until they are accepted. */
export function FirstEnterScreen() {
  const { t } = useTranslation();
  const open = useAuthStore((state) => state.showFirstEnter);
  const setShowFirstEnter = useAuthStore((state) => state.setShowFirstEnter);

  const link = (text: string, page: LegalPage) => (
    <Text
      role="link"
      onPress={(event) => {
        event.preventDefault();
        openInAppBrowser(legalPageUrl(page));
      }}
      style={styles.highlighted}
    >
      {text}
    </Text>
  );

  return (
    <WexlyModal
      open={open}
      title={i18nKey('Welcome to Wexly')}
      content={
        <Text style={styles.text}>
          {t('By continuing to use our app, you acknowledge that you have read and agreed to our')}{' '}
          {link(t('Terms of Service'), '/terms-of-service')}, {link(t('Privacy Policy'), '/privacy-policy')},{' '}
          {t('and')} {link(t('Community Guidelines'), '/community-guidelines')}.{' '}
          {t('You can review these terms at any time in')}{' '}
          <Text style={styles.highlighted}>{t('My Account - Settings')}</Text>.{' '}
          {t('Enjoy your fantasy journey with our AI companions!')}
        </Text>
      }
      footer={<WexlyButton text={t('Accept and Continue')} block onPress={() => setShowFirstEnter(false)} />}
    />
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 13, lineHeight: 16, textAlign: 'center', color: colors.textSecondary },
  highlighted: { color: colors.text },
});
