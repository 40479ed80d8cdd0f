import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { WexlySwitch } from '#/ui/controls/WexlySwitch';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  title: string;
  value: boolean;
  onChange: (value: boolean) => void;
  /** A tap beside the switch counts as one on it. */
  isWholeRow?: boolean;
  /** Stands after the title. */
  children?: ReactNode;
}

export function SwitchRow({ title, value, onChange, isWholeRow, children }: Props) {
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={isWholeRow ? () => onChange(!value) : undefined}
      style={styles.row}
    >
      <View style={styles.label}>
        <Text style={styles.title}>{title}</Text>
        {children}
      </View>
      <WexlySwitch aria-label={title} value={value} onChange={onChange} />
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 50, padding: 10, cursor: 'auto' },
  label: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  title: { ...textStyles.small, flexShrink: 1 },
});
