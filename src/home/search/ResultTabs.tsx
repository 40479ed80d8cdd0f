/*
 * Draws the switch between characters and creators, with the filter button at its right end. It
 * keeps no state: SearchScreen passes the selected tab and the filter's state in, and taps go back
 * through onSelect and onOpenFilter. The button shows for characters alone, as the creator search
 * takes no filter.
 */
import { Pressable, Text, View } from 'react-native';
import { FilterButton } from '#/home/FilterButton';
import { useTranslation } from '#/i18n/useTranslation';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import type { ResultTab } from './useSearch';

/**
 * The order here is the order on screen.
 */
const tabs: ResultTab[] = ['Characters', 'Creators'];

interface Props {
  /**
   * Can't be the empty string that useSearch uses for "no results shown", so SearchScreen renders
   * this row just when a tab is active.
   */
  selected: ResultTab;
  onSelect: (tab: ResultTab) => void;
  /**
   * Comes from isNarrow: a picked tag or gender turns it on, another sorting alone doesn't.
   */
  isFiltered: boolean;
  onOpenFilter: () => void;
}

export function ResultTabs({ selected, onSelect, isFiltered, onOpenFilter }: Props) {
  const { t } = useTranslation();
  return (
    <View style={styles.row}>
      <View role="tablist" style={styles.tabs}>
        {tabs.map((tab) => (
          <Pressable
            key={tab}
            role="tab"
            aria-selected={tab === selected}
            onPress={() => onSelect(tab)}
            hitSlop={6}
            style={styles.tab}
          >
            <Text style={[styles.label, tab === selected && styles.selected]}>
              {t(tab === 'Characters' ? 'Characters' : 'Creators')}
            </Text>
            {tab === selected && <View style={styles.bar} />}
          </Pressable>
        ))}
      </View>
      {selected === 'Characters' && <FilterButton onPress={onOpenFilter} isOn={isFiltered} />}
    </View>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 32, marginBottom: 8, paddingHorizontal: 12 },
  tabs: { flex: 1, flexDirection: 'row', gap: 24 },
  tab: { minWidth: 48, height: 32, alignItems: 'center', justifyContent: 'center' },
  label: { color: colors.textDisabled, fontSize: 14 },
  selected: { color: colors.text },
  bar: { position: 'absolute', bottom: 0, width: 24, height: 2, backgroundColor: colors.accent },
});
