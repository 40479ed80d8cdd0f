import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { VectorAnimation } from '#/media/VectorAnimation';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Backdrop } from '#/ui/overlays/Backdrop';
import BaseModal from '#/ui/overlays/BaseModal';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { WarmGradient } from '#/ui/theme/WarmGradient';

/** Congratulates on a claimed reward. */
export function ClaimReward({ text, onAnimationFinish }: { text?: string; onAnimationFinish: () => void }) {
  const { t } = useTranslation();
  const { width } = useAppWindow();
  return (
    <BaseModal
      open
      portalName="ClaimReward"
      backgroundColor={colors.scrim}
      onClose={onAnimationFinish}
      aria-label={t('Congratulations!')}
    >
      <Backdrop onPress={onAnimationFinish} />
      <VectorAnimation source="RewardClaimAnimation" style={[styles.confetti, { width, height: width }]} />
      <View style={styles.card}>
        <WarmGradient opacity={0.97} />
        <Text style={styles.title}>{t('Congratulations!')}</Text>
        <Text style={styles.text}>
          {text ||
            t(
              'Pin Memory limit increased! You can now pin more memories in chat for a more immersive experience.',
            )}
        </Text>
        <WexlyButton block text={t('Got it!')} onPress={onAnimationFinish} />
      </View>
    </BaseModal>
  );
}

const styles = StyleSheet.create({
  confetti: { position: 'absolute', top: 0 },
  card: { width: '80%', padding: 24, gap: 20, borderRadius: 10, overflow: 'hidden' },
  title: { ...textStyles.title, fontWeight: 'bold', textAlign: 'center' },
  text: { ...textStyles.large, lineHeight: 23, textAlign: 'center' },
});
