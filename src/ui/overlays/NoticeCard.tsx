import { LinearGradient } from 'expo-linear-gradient';
import X from 'lucide-react-native/icons/x';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/controls/IconButton';
import { Loading } from '#/ui/loading/Loading';
import { Settling } from '#/ui/Settling';
import { colors } from '#/ui/theme/colors';

export interface NoticeCardProps {
  /** The close button, and the main button when there is no `onConfirm`. */
  onClose?: () => void;
  title?: string;
  description?: string;
  second_description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  confirmButtonText?: string;
  onConfirm?: () => void;
  /** A second button, if it has a text. */
  showActionButton?: boolean;
  actionButtonText?: string;
  onAction?: () => void;
  actionBtnStyle?: 'primary' | 'secondary';
  buttonDirection?: 'column' | 'row';
  /** The button that shows a spinner in place of its label. */
  busyButton?: 'confirm' | 'action';
}

/** A notice over the dimmed screen, which only its buttons close. */
export function NoticeCard({
  onClose,
  title,
  description,
  second_description,
  descriptionStyle,
  confirmButtonText,
  onConfirm,
  showActionButton = false,
  actionButtonText,
  onAction,
  actionBtnStyle = 'secondary',
  buttonDirection = 'column',
  busyButton,
}: NoticeCardProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.screen}>
      <LinearGradient colors={['rgba(67, 46, 60, 1)', 'rgba(61, 44, 41, 1)']} style={styles.card}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {description ? <Text style={[styles.text, descriptionStyle]}>{description}</Text> : null}
        {second_description ? (
          <Text style={[styles.text, descriptionStyle]}>{second_description}</Text>
        ) : null}
        <Settling>
          <View style={[styles.buttons, buttonDirection === 'row' && styles.row]}>
            {showActionButton && actionButtonText ? (
              <Pill
                text={actionButtonText}
                filled={actionBtnStyle === 'primary'}
                busy={busyButton === 'action'}
                wide={buttonDirection === 'column'}
                onPress={onAction}
              />
            ) : null}
            <Pill
              text={confirmButtonText}
              filled
              busy={busyButton === 'confirm'}
              wide={buttonDirection === 'column'}
              onPress={onConfirm ?? onClose}
            />
          </View>
        </Settling>
        <IconButton
          icon={X}
          label={t('Close')}
          color={colors.textSoft}
          onPress={() => onClose?.()}
          style={styles.close}
        />
      </LinearGradient>
    </View>
  );
}

interface PillProps {
  text?: string;
  filled: boolean;
  busy: boolean;
  wide: boolean;
  onPress?: () => void;
}

function Pill({ text, filled, busy, wide, onPress }: PillProps) {
  return (
    <Pressable
      role="button"
      aria-label={text}
      aria-busy={busy}
      onPress={() => onPress?.()}
      style={[styles.pill, filled ? styles.filled : styles.faint, !wide && styles.half]}
    >
      {busy ? (
        <Loading />
      ) : (
        <Text numberOfLines={2} style={styles.label}>
          {text}
        </Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  screen: {
    width: '100%',
    height: '100%',
    paddingHorizontal: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.scrim,
  },
  // Padded, so that the row of buttons fills the room around it: Android takes their percentage from that.
  card: { width: 311, maxWidth: '100%', padding: 24, borderRadius: 12 },
  close: { position: 'absolute', top: 8, right: 8 },
  title: {
    minHeight: 24,
    marginHorizontal: 20,
    marginBottom: 8,
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.text,
  },
  text: {
    marginBottom: 8,
    fontSize: 15,
    lineHeight: 20,
    textAlign: 'center',
    color: colors.textFaint,
  },
  buttons: { gap: 12, marginTop: 16 },
  // Where a label needs more than its half, the buttons stand one above the other.
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  pill: {
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 2,
    borderRadius: 22,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  half: { flexGrow: 1, flexShrink: 1, minWidth: '46%' },
  filled: { backgroundColor: colors.accent, borderColor: colors.accent },
  faint: { backgroundColor: colors.surface, borderColor: colors.divider },
  label: { fontSize: 16, lineHeight: 19, textAlign: 'center', color: colors.text },
});
