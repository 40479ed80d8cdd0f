import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { BadgeDot } from '#/ui/icons/BadgeDot';
import { colors } from '#/ui/theme/colors';

interface Props<Id> {
  tabs: { id: Id; label: string; hasDot?: boolean }[];
  selected: Id;
  onSelect: (id: Id) => void;
  markColor: string;
  /** Of the labels that are not chosen. */
  restingColor?: string;
}

/** Labels side by side, the chosen one underlined. They scroll where they don't fit. */
export function TextTabs<Id extends string | number>({
  tabs,
  selected,
  onSelect,
  markColor,
  restingColor = colors.textDisabled,
}: Props<Id>) {
  return (
    <ScrollView
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.row}
    >
      {tabs.map(({ id, label, hasDot }) => (
        <Pressable
          key={id}
          role="tab"
          aria-selected={id === selected}
          onPress={() => onSelect(id)}
          style={styles.tab}
        >
          <View>
            <Text style={[styles.label, { color: id === selected ? colors.text : restingColor }]}>
              {label}
            </Text>
            {hasDot && <BadgeDot style={styles.dot} />}
          </View>
          {id === selected && <View style={[styles.mark, { backgroundColor: markColor }]} />}
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexGrow: 0,
    flexShrink: 0,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.divider,
  },
  row: { flexGrow: 1 },
  tab: { flexGrow: 1, height: 44, paddingHorizontal: 10, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 15, fontWeight: '600' },
  dot: { right: -9, width: 6, height: 6 },
  mark: { position: 'absolute', bottom: 0, width: 24, height: 2, borderRadius: 1 },
});
