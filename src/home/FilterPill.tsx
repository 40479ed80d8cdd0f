import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import type { TagInfo } from '#/stores/types';
import { BadgeDot } from '#/ui/icons/BadgeDot';
import { TagDisplayLabel } from '#/ui/text/TagDisplayLabel';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

interface PillProps {
  picked: boolean;
  onPress: () => void;
  /** One of several, or any number of them. */
  role?: 'radio' | 'checkbox';
  label?: string;
  /** In place of the label. */
  children?: ReactNode;
}

/** One choice of a filter. */
export const FilterPill = ({ picked, onPress, role = 'checkbox', label, children }: PillProps) => (
  <Pressable
    role={role}
    aria-checked={picked}
    onPress={onPress}
    hitSlop={3}
    style={[styles.pill, picked && styles.picked]}
  >
    {children ?? <Text style={styles.text}>{label}</Text>}
  </Pressable>
);

interface TagPillProps {
  tag: TagInfo;
  picked: boolean;
  hasDot?: boolean;
  onPress: () => void;
}

export const TagPill = ({ tag, picked, hasDot, onPress }: TagPillProps) => (
  <FilterPill picked={picked} onPress={onPress}>
    <TagDisplayLabel tag={tag} iconSize={s(18)} textStyle={styles.text} />
    <View style={[styles.marks, hasDot && styles.besideDot]}>
      {tag.isNew && <Mark text="NEW" color="#3E8E5A" />}
      {tag.isEvent && <Mark text="EVENT" color="#B4622D" />}
    </View>
    {hasDot && <BadgeDot />}
  </FilterPill>
);

const Mark = ({ text, color }: { text: string; color: string }) => (
  <View style={[styles.mark, { backgroundColor: color }]}>
    <Text style={styles.markText}>{text}</Text>
  </View>
);

const styles = ScaledSheet.create({
  pill: {
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: 20,
    backgroundColor: 'rgba(255,255,255,0.04)',
  },
  picked: { backgroundColor: colors.accent },
  text: textStyles.small,
  marks: { position: 'absolute', top: -6, right: -8, flexDirection: 'row', gap: 2, pointerEvents: 'none' },
  besideDot: { right: 8 },
  mark: { height: 14, justifyContent: 'center', paddingHorizontal: 5, borderRadius: 7 },
  markText: { color: colors.text, fontSize: 8, lineHeight: 10, fontWeight: '700' },
});
