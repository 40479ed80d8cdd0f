import { StyleSheet } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { LegalText } from '#/ui/text/LegalText';
import { colors } from '#/ui/theme/colors';

/** What somebody agrees to by signing in. */
export function LoginTerms() {
  const { t } = useTranslation();
  return (
    <LegalText
      text={t(
        'By logging in, you confirm that you are at least 18 years old and agree to our <guidelines>Community Guidelines</guidelines>, <terms>Terms of Service</terms> and <privacy>Privacy Policy</privacy>.',
      )}
      style={styles.terms}
      markStyle={styles.link}
    />
  );
}

const styles = StyleSheet.create({
  terms: { fontSize: 12, lineHeight: 18, textAlign: 'center', color: colors.textMuted },
  link: { color: colors.accent, textDecorationLine: 'underline' },
});
