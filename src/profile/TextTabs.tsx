import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';

interface Props<Id> {
  tabs: { id: Id; label: string }[];
  selected: Id;
  onSelect: (id: Id) => void;
  markColor: string;
}

/** Labels side by side, the chosen one underlined. */
export function TextTabs<Id extends string | number>({ tabs, selected, onSelect, markColor }: Props<Id>) {
  return (
    <View role="tablist" style={styles.row}>
      {tabs.map(({ id, label }) => (
        <Pressable
          key={id}
          role="tab"
          aria-selected={id === selected}
          onPress={() => onSelect(id)}
          style={styles.tab}
        >
          <Text style={[styles.label, id === selected && styles.selected]}>{label}</Text>
          {id === selected && <View style={[styles.mark, { backgroundColor: markColor }]} />}
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.divider },
  tab: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 15, fontWeight: '600', color: colors.textDisabled },
  selected: { color: colors.text },
  mark: { position: 'absolute', bottom: 0, width: 24, height: 2, borderRadius: 1 },
});
