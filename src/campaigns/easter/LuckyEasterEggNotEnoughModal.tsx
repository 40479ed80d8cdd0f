/*
 * Tells the user that there are no lucky eggs left and how to get more. It holds no state: the
 * parent decides when it is open, and must clear `open` in `onClose`, or it stays on the screen.
 */
import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { pictures } from '#/campaigns/pictures';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { textStyles } from '#/ui/theme/textStyles';

export function LuckyEasterEggNotEnoughModal({ open, onClose }: { open: boolean; onClose: () => void }) {
  const { t } = useTranslation();
  // The footer is switched off because the content brings its own button, which calls the same
  // `onClose` as the modal itself.
  return (
    <WexlyModal
      open={open}
      onClose={onClose}
      footer={null}
      hideCloseButton={false}
      content={
        <View style={styles.column}>
          <Image source={pictures.luckyEgg} contentFit="contain" style={styles.egg} />
          <Text style={styles.title}>{t('Out of Lucky Eggs!')}</Text>
          <Text style={styles.text}>
            {t('Keep chatting to earn more Lucky Eggs, or use Gems to send a Golden Egg!')}
          </Text>
          <WexlyButton text={t('Close')} onPress={onClose} style={styles.button} />
        </View>
      }
    />
  );
}

/**
 * The column stretches across the modal, which gives the button's width of 100% something to fill.
 */
const styles = StyleSheet.create({
  column: { alignSelf: 'stretch', alignItems: 'center', gap: 12 },
  egg: { width: 95, height: 68 },
  title: { ...textStyles.title, fontWeight: '700', textAlign: 'center' },
  text: { ...textStyles.secondary, textAlign: 'center' },
  button: { width: '100%', height: 40, marginTop: 8, marginBottom: 24 },
});
