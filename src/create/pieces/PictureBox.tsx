/*
 * Shows a portrait with buttons to edit and delete it, or a dashed box that asks for one. The uri
 * alone decides between the two, and the parent owns it: both buttons only call back, and the view
 * changes when a new uri comes in.
 */
import { Image } from 'expo-image';
import ImagePlus from 'lucide-react-native/icons/image-plus';
import Pencil from 'lucide-react-native/icons/pencil';
import Trash from 'lucide-react-native/icons/trash';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { formStyles } from './formStyles';
import { RoundButton } from './RoundButton';

interface Props {
  /** Empty without a picture. */
  uri: string;
  label: string;
  /**
   * Adds the asterisk to the hint, so it shows only while the box is empty; nothing is enforced
   * here.
   */
  required?: boolean;
  /** A tap on the picture itself edits it too. */
  staysPressable?: boolean;
  /**
   * Also called to add the first picture, by a tap on the empty box.
   */
  onEdit: () => void;
  /**
   * Called at once on a tap, so any question to the user is up to the parent.
   */
  onDelete: () => void;
}

/** The portrait of a character, a story or a role. */
export function PictureBox({ uri, label, required, staysPressable, onEdit, onDelete }: Props) {
  const { t } = useTranslation();
  // An empty box can always be pressed. With a picture the box is disabled unless staysPressable
  // is set, and editing is left to the pencil. The !! turns an empty uri into false, as a bare
  // string must not end up directly in a View.
  return (
    <View style={styles.row}>
      <View style={styles.side} />
      <Pressable
        role="button"
        aria-label={label}
        disabled={!!uri && !staysPressable}
        onPress={onEdit}
        style={[formStyles.dashedBox, styles.box, !!uri && styles.filled]}
      >
        {uri ? (
          <Image source={{ uri }} style={StyleSheet.absoluteFill} alt="" />
        ) : (
          <>
            <Icon icon={ImagePlus} size={28} color={colors.textMuted} />
            <Text style={formStyles.hint}>
              {label}
              {required && <Text style={formStyles.required}> *</Text>}
            </Text>
          </>
        )}
      </Pressable>
      <View style={styles.side}>
        {!!uri && (
          <>
            <RoundButton icon={Pencil} label={t('Edit')} size={28} onPress={onEdit} />
            <RoundButton icon={Trash} label={t('Delete')} size={28} onPress={onDelete} />
          </>
        )}
      </View>
    </View>
  );
}

/**
 * The empty column on the left mirrors the one with the buttons, 28 wide each, and so keeps the
 * box centred; without it the box would sit 18 further left. The filled style must come after the
 * dashed one to remove its border.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 8, marginBottom: 20 },
  box: { width: 138, height: 200, overflow: 'hidden' },
  filled: { borderWidth: 0 },
  side: { width: 28, justifyContent: 'flex-end', gap: 12 },
});
