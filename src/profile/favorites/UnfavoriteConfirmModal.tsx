import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { colors } from '#/ui/theme/colors';
import { ToastHost } from '#/ui/toasts/ToastHost';

interface Props {
  loading: boolean;
  onClose: () => void;
  onConfirm: () => void;
}

/** Asks about one favourite, or without a name about the chosen ones. */
export function UnfavoriteConfirmModal({ characterName, ...notice }: Props & { characterName?: string }) {
  const { t } = useTranslation();
  const text = characterName
    ? t('Are you sure you want to remove this from your favorites?')
    : t('Are you sure you want to remove the selected items from your favorites?');
  return <Notice {...notice} text={text} confirmText={t('Continue')} canCancel />;
}

export function UnavailableNotice(notice: Props) {
  const { t } = useTranslation();
  const text = t('This character is unavailable due to platform rule violations or removal by the creator.');
  return <Notice {...notice} text={text} confirmText={t('Got it')} />;
}

interface NoticeProps extends Props {
  text: string;
  confirmText: string;
  canCancel?: boolean;
}

function Notice({ text, confirmText, canCancel, loading, onClose, onConfirm }: NoticeProps) {
  const { t } = useTranslation();
  const button = {
    disabled: loading,
    textStyle: styles.label,
    disabledTextStyle: styles.label,
    disabledStyleMode: 'opacity',
  } as const;
  return (
    <ModalWindow
      open
      onRequestClose={() => loading || onClose()}
      front={<ToastHost />}
      aria-label={t('Notice!')}
    >
      <View style={styles.screen}>
        <LinearGradient colors={['rgba(67, 46, 60, 1)', 'rgba(61, 44, 41, 1)']} style={styles.panel}>
          <Text role="heading" style={styles.title}>
            {t('Notice!')}
          </Text>
          <Text style={styles.text}>{text}</Text>
          <View style={styles.buttons}>
            {canCancel && (
              <WexlyButton {...button} text={t('Cancel')} onPress={onClose} style={styles.cancel} />
            )}
            <WexlyButton
              {...button}
              text={loading ? t('Processing...') : confirmText}
              onPress={onConfirm}
              style={styles.confirm}
            />
          </View>
        </LinearGradient>
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    padding: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.scrim,
  },
  panel: { width: 311, maxWidth: '100%', padding: 24, gap: 12, borderRadius: 12 },
  title: { fontSize: 17, fontWeight: '600', textAlign: 'center', color: colors.text },
  text: { fontSize: 15, lineHeight: 20, textAlign: 'center', color: colors.textSoft },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 12 },
  cancel: { flex: 1, backgroundColor: 'rgba(255, 255, 255, 0.12)' },
  confirm: { flex: 1 },
  label: { fontSize: 16, color: colors.text },
});
