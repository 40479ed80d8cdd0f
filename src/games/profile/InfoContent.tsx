/*
 * Shows what the maker of a game has written about it, as up to two titled panels. A long
 * announcement is cut after five lines and can be opened in place, while the introduction is shown
 * in full.
 */
import Sparkle from 'lucide-react-native/icons/sparkle';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { panelStyles } from '#/character/profile/sections/Panel';
import type { SimulatorGame } from '#/games/simulatorGameApi';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { InlineExpandableText } from './InlineExpandableText';

/**
 * Both texts are tested with !! because an empty string left over from && would be rendered as a
 * bare string, which React Native doesn't allow outside a Text. With neither text the column stays
 * empty.
 */
export function InfoContent({ project: { publish_announcement, introduction } }: { project: SimulatorGame }) {
  const { t } = useTranslation();
  return (
    <View style={styles.panels}>
      {!!publish_announcement && (
        <TextPanel title={t('Announcement')}>
          <InlineExpandableText
            text={String(publish_announcement)}
            maxLines={5}
            viewMoreLabel={t('View More')}
            style={styles.text}
          />
        </TextPanel>
      )}
      {!!introduction && (
        <TextPanel title={t('Introduction')}>
          <Text style={styles.text}>{introduction}</Text>
        </TextPanel>
      )}
    </View>
  );
}

/**
 * The title is given twice: as the label of the region, and as the heading that is seen.
 */
const TextPanel = ({ title, children }: { title: string; children: ReactNode }) => (
  <View role="region" aria-label={title} style={panelStyles.panel}>
    <View style={[panelStyles.row, styles.header]}>
      <Icon icon={Sparkle} size={s(8)} isFilled />
      <Text role="heading" style={textStyles.label}>
        {title}
      </Text>
    </View>
    {children}
  </View>
);

const styles = ScaledSheet.create({
  panels: { gap: 16 },
  header: { marginBottom: 10, paddingBottom: 10, borderBottomWidth: 0.5, borderColor: colors.divider },
  text: { fontSize: 14, lineHeight: 20, color: colors.textSoft },
});
