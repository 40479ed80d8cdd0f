/** What the guides are made of. Their texts come translated. */
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { GuideBulletItem } from '#/ui/text/GuideBulletItem';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

/** Whose memory a guide speaks of. */
export type GuideSubject = 'character' | 'story' | 'game';

export const Guide = ({ children }: { children: ReactNode }) => (
  // With nothing to press in it, the keyboard scrolls it only when it can take the focus itself.
  <ScrollView tabIndex={0} contentContainerStyle={styles.guide}>
    {children}
  </ScrollView>
);

export const Section = ({
  title,
  isMinor,
  children,
}: {
  title: string;
  isMinor?: boolean;
  children: ReactNode;
}) => (
  <View style={[styles.section, isMinor && styles.minor]}>
    <Text role="heading" style={isMinor ? styles.minorTitle : styles.title}>
      {title}
    </Text>
    {children}
  </View>
);

interface LineProps {
  children: string;
  isHighlighted?: boolean;
  /** Stands brighter before the text. */
  lead?: string;
}

export const Paragraph = ({ children, isHighlighted, lead }: LineProps) => (
  <Text style={[styles.text, isHighlighted && styles.highlighted]}>
    {lead && <Text style={styles.lead}>{lead} </Text>}
    {children}
  </Text>
);

export const Bullet = (line: LineProps) => (
  <GuideBulletItem bulletStyle={line.isHighlighted ? styles.highlighted : styles.dimmed}>
    <Paragraph {...line} />
  </GuideBulletItem>
);

const styles = ScaledSheet.create({
  guide: { gap: 28, padding: 16, paddingBottom: 48 },
  section: { gap: 8 },
  minor: { marginTop: 10 },
  title: textStyles.heading,
  minorTitle: { ...textStyles.body, fontWeight: '600' },
  text: { fontSize: 14, lineHeight: 22, color: colors.textSoft },
  dimmed: { color: colors.textSoft },
  highlighted: { color: 'rgba(243, 162, 49, 0.6)' },
  lead: { fontWeight: '600', color: 'rgba(255, 255, 255, 0.9)' },
});
