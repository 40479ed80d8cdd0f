/*
 * Shows what stands in for content that is loading, empty or out of reach: picture skeletons,
 * skeleton lines, a placeholder grid and empty states. It has no state and starts no loading, so
 * each example stays in the condition its props give it.
 */
import CloudOff from 'lucide-react-native/icons/cloud-off';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '#/ui/icons/Icon';
import { EmptyState } from '#/ui/loading/EmptyState';
import { ImageSkeleton } from '#/ui/loading/ImageSkeleton';
import { WexlyPlaceholder } from '#/ui/loading/WexlyPlaceholder';
import { WexlySkeleton } from '#/ui/loading/WexlySkeleton';
import { colors } from '#/ui/theme/colors';
import { DemoPage, Section } from './Section';

export function SkeletonsDemo() {
  // The third card keeps its ImageSkeleton mounted with visible set to false, beside the text that
  // has taken its place. Among the lines, the last has a radius of 18, half its height of 36,
  // which makes its ends fully round.
  return (
    <DemoPage>
      <Section title="Cards whose pictures load">
        <View style={styles.row}>
          <View style={styles.card}>
            <ImageSkeleton visible />
          </View>
          <View style={styles.card}>
            <ImageSkeleton visible />
          </View>
          <View style={styles.card}>
            <ImageSkeleton visible={false} />
            <Text style={styles.text}>Loaded</Text>
          </View>
        </View>
      </Section>
      <Section title="Lines">
        <WexlySkeleton style={{ width: 100 }} />
        <WexlySkeleton />
        <WexlySkeleton style={{ height: 36, borderRadius: 18 }} duration={600} />
      </Section>
      <Section title="A grid">
        <WexlyPlaceholder style={styles.grid}>
          <View style={styles.block} />
          <View style={styles.block} />
          <View style={styles.block} />
          <View style={styles.block} />
        </WexlyPlaceholder>
      </Section>
      <Section title="Nothing there, or not to be had">
        <EmptyState text="You haven't chatted with anyone yet. Start a conversation now." />
        <EmptyState
          hasFailed
          text="We can't reach Wexly right now."
          actionText="Retry"
          picture={<Icon icon={CloudOff} size={48} color={colors.textMuted} />}
        />
      </Section>
    </DemoPage>
  );
}

/**
 * The card clips its content, so a skeleton that fills it keeps the rounded corners. The grid's
 * blocks have a size but no colour, so whatever is seen of them has to come from WexlyPlaceholder.
 * Two blocks need a width of 130 + 12 + 130 = 272, three need 414; on a narrower page the rest
 * wrap.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  card: { flex: 1, height: 150, borderRadius: 12, overflow: 'hidden', backgroundColor: 'rgba(0,0,0,0.2)' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  block: { width: 130, height: 90, borderRadius: 8 },
  text: { color: colors.text },
});
