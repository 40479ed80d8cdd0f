import { useRef } from 'react';
import { type GestureResponderHandlers, Pressable, ScrollView, Text, View } from 'react-native';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useFirstTimeGuide } from '#/account/useFirstTimeGuide';
import { useSessionStore } from '#/account/useSessionStore';
import type { TextKey } from '#/i18n/i18nKey';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { GradientMask } from '#/platform/drawing/GradientMask';
import { inSeries } from '#/platform/touch/quickTaps';
import { getBadgeDotTagNames } from '#/ui/text/tagDisplay';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import type { Series } from './composeFeed';
import { FilterButton } from './FilterButton';

/** The list of stories has no tab of its own: they come with the recommended feed. */
const labels = {
  'For You': i18nKey('For You'),
  'Weekly Picks': i18nKey('Weekly Picks'),
  World: i18nKey('World'),
  'New Releases': i18nKey('New Releases'),
  'All-Time Faves': i18nKey('All-Time Faves'),
  Following: i18nKey('Following'),
} satisfies Partial<Record<Series, TextKey>>;
const tabs = Object.keys(labels) as (keyof typeof labels)[];

/** The share of the strip that is clear. */
const FADES_AT = 0.9;

interface Props {
  selected: Series;
  onSelect: (series: Series) => void;
  /** Keep sideways moves from the feed around it. */
  touchHandlers: Partial<GestureResponderHandlers>;
}

/** The series of the feed, and the way to its filter. */
export function SeriesTabs({ selected, onSelect, touchHandlers }: Props) {
  const { t } = useTranslation();
  const strip = useRef<ScrollView>(null);
  const width = useRef(0);
  const places = useRef<Partial<Record<Series, { x: number; width: number }>>>({});

  // In the middle, so that the next tab can be seen on either side: the one to come whole.
  const show = (series: Series) => {
    const place = places.current[series];
    const next = places.current[tabs[(tabs as Series[]).indexOf(series) + 1] ?? series];
    if (!place || !next) return;
    const middle = place.x + place.width / 2 - width.current / 2;
    const end = next.x + next.width - width.current * FADES_AT;
    strip.current?.scrollTo({ x: Math.min(place.x, Math.max(middle, end)) });
  };

  const select = (series: Series) => {
    onSelect(series);
    show(series);
  };

  return (
    <View style={styles.row}>
      <View style={styles.strip} {...touchHandlers}>
        <GradientMask
          colors={['black', 'black', 'transparent']}
          locations={[0, FADES_AT, 1]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
        >
          <ScrollView
            ref={strip}
            role="tablist"
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={styles.tabs}
            onLayout={({ nativeEvent }) => {
              width.current = nativeEvent.layout.width;
              // Not every series has a filter beside the strip.
              show(selected);
            }}
          >
            {tabs.map((series) => (
              <Pressable
                key={series}
                // The next tab slides under the finger.
                ref={inSeries('tabs')}
                role="tab"
                aria-selected={series === selected}
                onPress={() => select(series)}
                onLayout={({ nativeEvent }) => {
                  places.current[series] = nativeEvent.layout;
                }}
                style={[styles.tab, series === selected && styles.selected]}
              >
                <Text style={[styles.label, series === selected && styles.selectedLabel]}>
                  {t(labels[series])}
                </Text>
              </Pressable>
            ))}
          </ScrollView>
        </GradientMask>
      </View>
      {selected !== 'Following' && selected !== 'World' && <FeedFilterButton />}
    </View>
  );
}

function FeedFilterButton() {
  const tags = useConfigPersistStore((state) => state.tags);
  const clickedTags = useConfigPersistStore((state) => state.clickedTagsWithBadge);
  const guide = useFirstTimeGuide(GuideRegistryKey.HOME_FILTER_BADGE_SHOWN);
  const isOn = useSessionStore(
    ({ selectedTags }) => selectedTags.tags.length + selectedTags.contentTypes.length > 0,
  );
  const hasDot = guide.isDue || getBadgeDotTagNames(tags).some((label) => !clickedTags.includes(label));

  const open = () => {
    useSessionStore.getState().setHomeFilterDrawerOpen(true);
    guide.markSeen();
  };

  return <FilterButton onPress={open} isOn={isOn} hasDot={hasDot} />;
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 44, paddingRight: 8 },
  strip: { flex: 1, height: 32 },
  tabs: { paddingLeft: 12, paddingRight: 32, gap: 6 },
  tab: {
    height: 32,
    borderRadius: 16,
    paddingHorizontal: 14,
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
  selected: { backgroundColor: colors.surfaceBright },
  label: textStyles.caption,
  selectedLabel: { color: colors.text },
});
