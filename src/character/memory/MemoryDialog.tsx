import { LinearGradient } from 'expo-linear-gradient';
import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { ToastHost } from '#/ui/toasts/ToastHost';
import { CheckItem } from './CheckItem';
import type { Plot } from './types';

export type MemoryChoices = Pick<Plot, 'title' | 'is_public' | 'nsfw'>;

interface Props {
  open: boolean;
  heading: string;
  /** It exists already, and is edited on the profile. */
  isSaved?: boolean;
  value: MemoryChoices;
  onChange: (value: MemoryChoices) => void;
  /** A memory is no more public than its character, and rated no milder. */
  character?: { is_public?: boolean; nsfw?: boolean };
  primaryColor?: string | null;
  busy: boolean;
  /** "Cancel", and the back key, which works while it is busy too. */
  onClose: () => void;
  onConfirm: () => void;
}

/** Asks for a memory's name, visibility and rating. */
export function MemoryDialog({ open, ...form }: Props) {
  return (
    <ModalWindow open={open} onRequestClose={form.onClose} front={<ToastHost />} aria-label={form.heading}>
      <Form {...form} />
    </ModalWindow>
  );
}

function Form({
  heading,
  isSaved = false,
  value,
  onChange,
  character,
  primaryColor,
  busy,
  onClose,
  onConfirm,
}: Omit<Props, 'open'>) {
  const { t } = useTranslation();
  const { keyboardHeight } = useKeyboard();
  const color = primaryColor || '#000';
  const change = (fields: Partial<MemoryChoices>) => onChange({ ...value, ...fields });

  return (
    <View style={[styles.screen, { paddingBottom: keyboardHeight }]}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={Keyboard.dismiss}
        style={StyleSheet.absoluteFill}
      />
      <LinearGradient colors={[color, 'rgba(138, 140, 133, 0.8)', color]} style={styles.panel}>
        {isSaved && <WarmGradient />}
        <Text role="heading" style={styles.heading}>
          {heading}
        </Text>
        {isSaved && <IconButton icon={X} label={t('Close')} onPress={onClose} style={styles.close} />}
        <WexlyInput
          multiline
          maxLength={100}
          value={value.title}
          onChangeText={(title) => change({ title })}
          readOnly={busy}
          returnKeyType="done"
          submitBehavior="blurAndSubmit"
          blurOnSubmit
          placeholder={t('Name this memory before you save it')}
          placeholderTextColor={colors.textSoft}
          aria-label={t('Name')}
          style={styles.name}
        />
        <Choice label={t('Visibility')}>
          <CheckItem
            label={t('Public')}
            checked={value.is_public}
            disabled={!character?.is_public}
            onChecked={() => change({ is_public: true })}
            style={styles.cell}
          />
          <CheckItem
            label={t('Private')}
            checked={!value.is_public}
            onChecked={() => change({ is_public: false })}
            style={styles.cell}
          />
        </Choice>
        <Choice label={t('Rating')}>
          <CheckItem
            label={t('Limited')}
            checked={!value.nsfw}
            disabled={character?.nsfw}
            onChecked={() => change({ nsfw: false })}
            style={styles.cell}
          />
          <CheckItem
            label={t('Limitless')}
            checked={value.nsfw}
            onChecked={() => change({ nsfw: true })}
            style={styles.cell}
          />
        </Choice>
        <View style={styles.buttons}>
          <WexlyButton
            type="secondary"
            text={t('Cancel')}
            disabled={busy}
            onPress={onClose}
            style={styles.cell}
          />
          <WexlyButton
            text={t(isSaved ? 'Save' : 'Confirm')}
            loading={busy}
            disabled={!(isSaved ? value.title.trim() : value.title) || busy}
            onPress={onConfirm}
            style={styles.cell}
          />
        </View>
      </LinearGradient>
    </View>
  );
}

const Choice = ({ label, children }: { label: string; children: ReactNode }) => (
  <View role="radiogroup" aria-label={label} style={styles.choice}>
    <Text style={[styles.label, styles.cell]}>{label}</Text>
    {children}
  </View>
);

const styles = ScaledSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.scrim },
  panel: {
    width: 320,
    gap: 8,
    padding: 20,
    borderRadius: 16,
    backgroundColor: colors.panel,
    overflow: 'hidden',
  },
  heading: { ...textStyles.title, marginBottom: 6, textAlign: 'center' },
  close: { position: 'absolute', top: 8, right: 8 },
  name: { height: 80, textAlignVertical: 'top', backgroundColor: colors.shade },
  choice: { flexDirection: 'row', alignItems: 'center' },
  label: { ...textStyles.body, fontWeight: '600' },
  cell: { flex: 1 },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 10 },
});
