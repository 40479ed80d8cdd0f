import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { CARD_GAP, cardStyle, FEED_PADDING } from './feedLayout';

const places = ['a', 'b', 'c', 'd', 'e', 'f'];

/** The shape of Home, seen while its code is on the way. It imports next to nothing, or it would wait itself. */
export function HomeOutline() {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top }]} aria-busy>
      <View style={styles.header}>
        <View style={[styles.pill, styles.search]} />
      </View>
      <View style={styles.tabs}>
        {places.slice(0, 4).map((place) => (
          <View key={place} style={[styles.pill, styles.tab]} />
        ))}
      </View>
      <CardOutlines />
    </View>
  );
}

/** The places of the first cards, with what `children` lays over each. */
export const CardOutlines = ({ children }: { children?: ReactNode }) => (
  <View style={[styles.cards, { paddingHorizontal: FEED_PADDING }]}>
    {places.map((place) => (
      <View key={place} style={[styles.column, { paddingHorizontal: CARD_GAP / 2 }]}>
        <View style={[cardStyle, styles.card]}>{children}</View>
      </View>
    ))}
  </View>
);

const styles = ScaledSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  header: { height: 50, justifyContent: 'center', paddingLeft: 12, paddingRight: 59 },
  tabs: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 6, paddingLeft: 12 },
  pill: { height: 32, borderRadius: 20, backgroundColor: colors.surfaceRaised },
  search: { width: '100%' },
  tab: { width: 72 },
  cards: { flexDirection: 'row', flexWrap: 'wrap' },
  column: { width: '50%' },
  card: { overflow: 'hidden', backgroundColor: colors.surface },
});
