/*
 * Lists the typed text as the first row and the server's suggestions below it, with the matching
 * part of each coloured. A tap hands the row's text to setQuery, which in SearchScreen starts the
 * search. The first row needs no answer from the server, so the typed text can be searched for at
 * once.
 */
import Search from 'lucide-react-native/icons/search';
import { Pressable, ScrollView, Text, View } from 'react-native';
import useSWR from 'swr';
import { getSuggestSearch } from '#/net/catalogueApi';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  /** As typed. */
  query: string;
  setQuery: (term: string) => void;
}

/** The typed text, and what else it may become. */
export function SuggestTags({ query, setQuery }: Props) {
  const typed = query.trim();
  // Blank text makes the key falsy, so nothing is asked. keepPreviousData leaves the last
  // suggestions in place while those for the next letters load, which keeps the list from
  // collapsing at each keystroke.
  const { data } = useSWR(
    typed && { endpoint: '/search/character/suggest', search: typed },
    () => getSuggestSearch(typed),
    { keepPreviousData: true, revalidateOnFocus: false, dedupingInterval: 10_000 },
  );
  // The typed text already has its own row. For "Tea" and the answer "tea", "tea house" the rows
  // are "Tea" and "tea house".
  const others = data?.filter((text) => text.toLowerCase() !== typed.toLowerCase()) ?? [];
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.rows}
    >
      {[typed, ...others].map((text) => (
        <Pressable key={text} role="button" onPress={() => setQuery(text)} style={styles.row}>
          <View style={styles.icon}>
            <Icon icon={Search} size={s(18)} color={colors.textMuted} />
          </View>
          <Text numberOfLines={1} style={styles.text}>
            <Marked text={text} part={query} />
          </Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

/** Colours the first place where the text holds the part, in any letter case. */
function Marked({ text, part }: { text: string; part: string }) {
  // For "Green Tea" and "tea" the start is 6 and the end 9, so "Tea" is coloured in its own letter
  // case.
  const start = text.toLowerCase().indexOf(part.toLowerCase());
  // Suggestions kept from an earlier query may lack the new part; they are shown plain.
  if (start < 0) return text;
  const end = start + part.length;
  return (
    <>
      {text.slice(0, start)}
      <Text style={styles.marked}>{text.slice(start, end)}</Text>
      {text.slice(end)}
    </>
  );
}

const styles = ScaledSheet.create({
  rows: { gap: 8, paddingBottom: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 8, paddingRight: 16 },
  icon: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  text: { ...textStyles.body, flex: 1 },
  marked: { color: '#F3A231' },
});
