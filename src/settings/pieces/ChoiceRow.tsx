import type { ReactNode } from 'react';
import { Pressable, type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { WexlyCheckBox } from '#/ui/controls/WexlyCheckBox';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  title: string;
  description?: string;
  isChosen: boolean;
  onPress: () => void;
  /** In place of the round box. */
  mark?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A row of a `WexlyCell.Group` of which one can be chosen. */
export function ChoiceRow({ title, description, isChosen, onPress, mark, style }: Props) {
  return (
    <Pressable role="radio" aria-checked={isChosen} onPress={onPress} style={[styles.row, style]}>
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {description && <Text style={[styles.description, isChosen && styles.bright]}>{description}</Text>}
      </View>
      {mark ?? <WexlyCheckBox checked={isChosen} />}
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 50,
    paddingLeft: 10,
    paddingRight: 16,
    paddingVertical: 10,
  },
  texts: { flex: 1, gap: 3 },
  title: textStyles.body,
  description: textStyles.caption,
  bright: { color: colors.text },
});
