import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { relationshipAccent } from '#/relationship/levelLook';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { GuideBulletItem } from '#/ui/text/GuideBulletItem';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

const rewardLevels = [
  { reward: i18nKey('Letter'), levels: [2, 20, 40, 60, 80] },
  { reward: i18nKey('Inner Thought'), levels: [5, 7, 15, 35, 55, 75, 95] },
  { reward: i18nKey('Past Event'), levels: [10] },
  { reward: i18nKey('Special Episode'), levels: [25, 45, 65] },
  { reward: i18nKey('Memory Pin Limit ↑ + Upcoming'), levels: [30, 50, 70] },
  { reward: i18nKey('2000 gems'), levels: [85] },
  { reward: i18nKey('Memoir'), levels: [90, 100] },
];

const rewardTable = rewardLevels
  .flatMap(({ reward, levels }) => levels.map((level) => ({ level, reward })))
  .sort((one, other) => one.level - other.level);

/** What levels are, how they grow and what they bring. */
export function RelationshipExplained() {
  const { t } = useTranslation();
  return (
    <AppBackground>
      <WexlyHeader title={t('Relationship System Guide')} />
      <ScrollView tabIndex={0} contentContainerStyle={styles.page}>
        <Section title={t('What is Relationship Level?')}>
          <Text style={styles.body}>
            {t(
              "Your relationship level shows how close you've become with a character. Chatting with a character will increase your relationship points. As your level grows, you'll unlock special rewards and experiences.",
            )}
          </Text>
          <Text style={[styles.body, styles.note]}>
            🔔 {t("Note:\u00a0Relationship levels do not affect the character's content or responses.")}
          </Text>
        </Section>

        <Section title={t('Relationship Stages')}>
          <Text style={styles.body}>{t('There are 100 levels, divided into 5 stages:')}</Text>
          <Term name={t('Stranger')} means={t('still distant from you')} />
          <Term name={t('Curious')} means={t('wants to know you more')} />
          <Term name={t('Drawn')} means={t("can't stop thinking about you")} />
          <Term name={t('Entangled')} means={t("can't pull away from you")} />
          <Term name={t('Fated')} means={t("believes it's destiny to be with you")} />
        </Section>

        <Section title={t('How to Increase Relationship?')}>
          <Term
            name={t('Chat')}
            means={t(
              'relationship growth is based on gem consumption. Gem consumption is based on token usage and the selected model.',
            )}
          />
          <Term name={t('Upcoming')} means={t('more ways to increase relationship coming soon.')} />
        </Section>

        <Section title={t('Rewards')}>
          <Text style={styles.body}>{t("Every 5 levels, you'll unlock new rewards, including:")}</Text>
          <Term name={t('Letters')} means={t('personal notes from the character')} />
          <Term name={t('Past Events')} means={t('stories about their background')} />
          <Term name={t('Inner Thoughts')} means={t('secret monologues shared with you')} />
          <Term name={t('Exclusive Memories')} means={t('special moments capturing your journey')} />
          <Term name={t('Privileges')} means={t('e.g. higher memory pin limit')} />
          <Text style={styles.body}>{t('Reward Overview')}</Text>
          <View role="table" style={styles.table}>
            <TableRow isHead level={t('Level')} reward={t('Reward')} />
            {rewardTable.map(({ level, reward }) => (
              <TableRow key={level} level={String(level)} reward={t(reward)} />
            ))}
          </View>
        </Section>

        <Section title={t('Usage Notes')}>
          {[
            t("Relationship levels do not alter the character's core content, background, or responses."),
            t(
              "Unlocked rewards stay with you permanently. They won't disappear if your level drops, and they won't be given again when you re-level up.",
            ),
            t('Max level is Lv.100. Further levels coming soon.'),
            t(
              'There is a toggle to enable or disable the relationship feature in the character chat settings.',
            ),
          ].map((note) => (
            <GuideBulletItem key={note} style={styles.bullet}>
              <Text style={styles.body}>{note}</Text>
            </GuideBulletItem>
          ))}
        </Section>
      </ScrollView>
    </AppBackground>
  );
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    {children}
  </View>
);

const Term = ({ name, means }: { name: string; means: string }) => (
  <GuideBulletItem style={styles.bullet}>
    <Text style={[styles.body, styles.term]}>
      {name} - {means}
    </Text>
  </GuideBulletItem>
);

function TableRow({ level, reward, isHead }: { level: string; reward: string; isHead?: boolean }) {
  const text = [styles.cell, isHead && styles.headCell];
  return (
    <View role="row" style={[styles.row, isHead && styles.head]}>
      <Text role="cell" style={text}>
        {level}
      </Text>
      <Text role="cell" style={[text, styles.rewardCell]}>
        {reward}
      </Text>
    </View>
  );
}

const styles = ScaledSheet.create({
  page: { gap: 48, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 32 },
  section: { gap: 12 },
  title: textStyles.label,
  body: { fontSize: 14, lineHeight: 22, color: colors.textFaint },
  note: { color: relationshipAccent, opacity: 0.6 },
  bullet: { marginBottom: 0 },
  term: { color: 'rgba(255, 255, 255, 0.9)' },
  table: { borderRadius: 8, borderWidth: 0.5, borderColor: colors.textDisabled, overflow: 'hidden' },
  row: { flexDirection: 'row', borderTopWidth: 0.5, borderColor: colors.textDisabled },
  head: { borderTopWidth: 0, backgroundColor: colors.surfaceHigh },
  cell: { flex: 1, padding: 10, fontSize: 12, color: 'rgba(255, 255, 255, 0.8)' },
  headCell: { color: colors.text },
  rewardCell: { flex: 3, borderLeftWidth: 0.5, borderColor: colors.textDisabled },
});
