import X from 'lucide-react-native/icons/x';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { SimpleBottomDrawer } from '#/ui/overlays/SimpleBottomDrawer';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { look } from '#/wallet/look';
import { CommentGuidePicture } from './CommentGuidePicture';

interface Props {
  open: boolean;
  onClose: () => void;
  onWriteComment: () => void;
}

export function CommentGuideModal({ open, onClose, onWriteComment }: Props) {
  const { t } = useTranslation();
  if (!open) return null;
  return (
    <ModalWindow open animationType="none" onRequestClose={onClose} aria-label={t('Where to Comment')}>
      <SimpleBottomDrawer aria-label={t('Where to Comment')} open onClose={onClose}>
        <View style={styles.sheet}>
          <View style={look.row}>
            <Text role="heading" style={styles.title}>
              {t('Where to Comment')}
            </Text>
            <IconButton icon={X} label={t('Close')} onPress={onClose} />
          </View>
          <View style={styles.picture}>
            <CommentGuidePicture />
          </View>
          <View style={styles.steps}>
            <Step number="01" text={t('Tap the character profile on the chat page')} />
            <Step number="02" text={t('Tap to start writing.')} />
          </View>
          <WexlyButton block text={t('Go to Comment')} onPress={onWriteComment} textStyle={look.buttonText} />
        </View>
      </SimpleBottomDrawer>
    </ModalWindow>
  );
}

const Step = ({ number, text }: { number: string; text: string }) => (
  <View style={look.grow}>
    <Text style={styles.number}>{number}</Text>
    <Text style={look.paragraph}>{text}</Text>
  </View>
);

const styles = ScaledSheet.create({
  sheet: { padding: 16, paddingBottom: 20 },
  title: { ...textStyles.title, flex: 1 },
  picture: { aspectRatio: 1.05 },
  steps: { flexDirection: 'row', gap: 18, paddingHorizontal: 10, marginBottom: 18 },
  number: { ...textStyles.title, color: colors.accentLight },
});
