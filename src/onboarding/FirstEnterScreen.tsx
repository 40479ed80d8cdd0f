import { StyleSheet } from 'react-native';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useAuthStore } from '#/stores/useAuthStore';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { LegalText } from '#/ui/text/LegalText';
import { colors } from '#/ui/theme/colors';

/** Greets a new account with the terms. It comes back after a restart until they are accepted. */
export function FirstEnterScreen() {
  const { t } = useTranslation();
  const open = useAuthStore((state) => state.showFirstEnter);
  const setShowFirstEnter = useAuthStore((state) => state.setShowFirstEnter);

  return (
    <WexlyModal
      open={open}
      title={i18nKey('Welcome to Wexly')}
      content={
        <LegalText
          text={t(
            'By continuing to use our app, you acknowledge that you have read and agreed to our <terms>Terms of Service</terms>, <privacy>Privacy Policy</privacy>, and <guidelines>Community Guidelines</guidelines>. You can review these terms at any time in <place>My Account - Settings</place>. Enjoy your fantasy journey with our AI companions!',
          )}
          style={styles.text}
          markStyle={styles.highlighted}
        />
      }
      footer={<WexlyButton text={t('Accept and Continue')} block onPress={() => setShowFirstEnter(false)} />}
    />
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 13, lineHeight: 16, textAlign: 'center', color: colors.textSecondary },
  highlighted: { color: colors.text },
});
