import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

interface Props {
  label: string;
  isActive: boolean;
  onPress: () => void;
  underlineWidth: number;
  /** Marks beside the label. */
  children?: ReactNode;
}

/** One of the tabs under a page's header. */
export const Tab = ({ label, isActive, onPress, underlineWidth, children }: Props) => (
  <Pressable role="tab" aria-selected={isActive} onPress={onPress} style={styles.tab}>
    <View style={styles.row}>
      <Text android_hyphenationFrequency="normal" style={[styles.label, isActive && styles.active]}>
        {label}
      </Text>
      {children}
    </View>
    {isActive && <View style={[styles.underline, { width: underlineWidth }]} />}
  </Pressable>
);

const styles = ScaledSheet.create({
  tab: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  row: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 8 },
  label: { flexShrink: 1, fontSize: 14, color: colors.textDisabled, textAlign: 'center' },
  active: { color: colors.text, fontWeight: 'bold' },
  underline: { position: 'absolute', bottom: 4, height: 2, borderRadius: 1, backgroundColor: colors.accent },
});
