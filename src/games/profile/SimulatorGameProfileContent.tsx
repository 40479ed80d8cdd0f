/*
 * Lays out the scrolled part of a game's profile: name, counts, creator, the tab bar, and below it
 * whatever the parent passes for the chosen tab. It keeps no state. The chosen tab comes in from
 * the parent and a tap goes back out through onTabChange, so the bar moves only when the parent
 * answers with a new tab. The place of the tab's content is reported upwards too, for the parent
 * to scroll to.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { CountsPanel } from '#/character/profile/sections/Counters';
import { CreatorLink } from '#/character/profile/sections/CreatorPanel';
import type { SimulatorGameStats } from '#/games/playerApi';
import type { SimulatorGame } from '#/games/simulatorGameApi';
import { useTranslation } from '#/i18n/useTranslation';
import { TextTabs } from '#/ui/controls/TextTabs';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

export type ProfileTab = 'info' | 'setting';

interface Props {
  project: SimulatorGame;
  stats?: SimulatorGameStats;
  tab: ProfileTab;
  onTabChange: (tab: ProfileTab) => void;
  /** Stands at the right end of the tab bar. */
  tabAction?: ReactNode;
  /** What the tab shows. */
  children: ReactNode;
  /** Told how far down that begins. */
  onTabPlaced: (top: number) => void;
}

export function SimulatorGameProfileContent({
  project,
  stats,
  tab,
  onTabChange,
  tabAction,
  children,
  onTabPlaced,
}: Props) {
  // The animated view below is keyed by the tab. A change of tab therefore mounts it anew: the
  // fade plays again, the place is reported again, and state held inside the old content is lost.
  const { t } = useTranslation();
  // Without a creator the link is left out; one with missing fields is still shown, with empty
  // strings for id and name.
  const { name, creator } = project;
  return (
    <View style={styles.body}>
      <Text role="heading" numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      <View style={styles.row}>
        <CountsPanel interactions={stats?.play_count ?? 0} connectors={stats?.connection_count ?? 0} />
      </View>
      {creator && (
        <CreatorLink
          creatorId={String(creator.user_id ?? '')}
          creatorAvatar={creator.avatar_url}
          creatorName={creator.nickname ?? ''}
        />
      )}
      <View style={styles.row}>
        <View style={styles.tabs}>
          <TextTabs<ProfileTab>
            tabs={[
              { id: 'info', label: t('Info') },
              { id: 'setting', label: t('Setting') },
            ]}
            selected={tab}
            onSelect={onTabChange}
            markColor={colors.text}
          />
        </View>
        {tabAction}
      </View>
      <Animated.View
        key={tab}
        entering={FadeIn.duration(200)}
        onLayout={({ nativeEvent }) => onTabPlaced(nativeEvent.layout.y)}
      >
        {children}
      </Animated.View>
    </View>
  );
}

/**
 * The bottom padding lets the last lines be scrolled clear of the bar that the screen lays over
 * its lower edge.
 */
const styles = ScaledSheet.create({
  body: { gap: 12, paddingHorizontal: 12, paddingTop: 100, paddingBottom: 80 },
  name: { fontSize: 18, fontWeight: '600', textAlign: 'center', color: colors.text },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  tabs: { flexShrink: 1, minWidth: 170 },
});
