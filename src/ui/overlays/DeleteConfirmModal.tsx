import X from 'lucide-react-native/icons/x';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Settling } from '#/ui/Settling';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import BaseModal from './BaseModal';

interface Props {
  open: boolean;
  /** The deletion is under way: nothing closes the dialog. */
  loading?: boolean;
  onClose: () => void;
  onConfirm: () => void;
}

/** Asks before a memory or a moment is deleted for good. */
export function DeleteConfirmModal({ open, loading = false, onClose, onConfirm }: Props) {
  const { t } = useTranslation();
  const close = loading ? undefined : onClose;
  return (
    <BaseModal
      portalName="DeleteConfirmModal"
      open={open}
      onClose={close}
      backgroundColor={colors.scrim}
      aria-label={t('Delete')}
    >
      <View style={styles.panel}>
        <WarmGradient />
        <View style={styles.header}>
          <Text role="heading" style={styles.title}>
            {t('Delete')}
          </Text>
          <IconButton icon={X} label={t('Close')} size={28} onPress={close} />
        </View>
        <Text style={styles.text}>
          {t(
            'Once deleted, it cannot be recovered and if it is public, other users cannot see it anymore. Are you sure?',
          )}
        </Text>
        <Settling>
          <View style={styles.buttons}>
            <WexlyButton
              type="secondary"
              text={t('Cancel')}
              disabled={loading}
              onPress={close}
              style={styles.button}
            />
            <WexlyButton
              text={t('Delete')}
              primaryColor="#D9443F"
              loading={loading}
              onPress={onConfirm}
              style={styles.button}
            />
          </View>
        </Settling>
      </View>
    </BaseModal>
  );
}

const styles = StyleSheet.create({
  panel: { width: '80%', maxWidth: 400, gap: 16, padding: 20, borderRadius: 12, overflow: 'hidden' },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: textStyles.title,
  text: { ...textStyles.secondary, lineHeight: 20 },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 4 },
  button: { flex: 1, minWidth: 0 },
});
