import { StyleSheet, Text } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { type LegalPage, legalPageUrl } from '#/net/website';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import { colors } from '#/ui/theme/colors';

/** What somebody agrees to by signing in. */
export function LoginTerms() {
  const { t } = useTranslation();
  const link = (text: string, page: LegalPage) => (
    <Text role="link" onPress={() => openInAppBrowser(legalPageUrl(page))} style={styles.link}>
      {text}
    </Text>
  );
  return (
    <Text style={styles.terms}>
      {t('By logging in, you confirm that you are at least 18 years old and agree to our')}{' '}
      {link(t('Community Guidelines'), '/community-guidelines')},{' '}
      {link(t('Terms of Service'), '/terms-of-service')} {t('and')}{' '}
      {link(t('Privacy Policy'), '/privacy-policy')}.
    </Text>
  );
}

const styles = StyleSheet.create({
  terms: { fontSize: 12, lineHeight: 18, textAlign: 'center', color: colors.textMuted },
  link: { color: colors.accent, textDecorationLine: 'underline' },
});
