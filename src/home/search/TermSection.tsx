/*
 * Draws a titled group of search terms that wrap over as many lines as they need. RecentSearches
 * and PopularTags both use it, each bringing its own terms, and the former also a button to clear
 * them.
 */
import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  title: string;
  /** At the right end of the title's line. */
  action?: ReactNode;
  /**
   * Each term is also its React key, so the list must not hold the same term twice.
   */
  terms: string[];
  setQuery: (term: string) => void;
}

/** Terms that one tap searches for; nothing without any. */
export function TermSection({ title, action, terms, setQuery }: Props) {
  // The title and the action go too, so there is no button to clear an empty history.
  if (terms.length === 0) return null;
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {action}
      </View>
      <View style={styles.terms}>
        {terms.map((term) => (
          <Pressable key={term} role="button" onPress={() => setQuery(term)} hitSlop={4} style={styles.term}>
            <Text numberOfLines={1} style={styles.termText}>
              {term}
            </Text>
          </Pressable>
        ))}
      </View>
    </View>
  );
}

/**
 * A term is at most as wide as the row; with numberOfLines at 1, a longer one is cut short rather
 * than wrapped.
 */
const styles = ScaledSheet.create({
  section: { margin: 8, gap: 16 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: textStyles.secondary,
  terms: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  term: {
    maxWidth: '100%',
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 9999,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.05)',
    backgroundColor: 'rgba(255,255,255,0.03)',
  },
  termText: { color: colors.textSecondary, fontSize: 12 },
});
