/*
 * Shows a game's profile once its record is there, and a gate until then. The outer component
 * loads the game, reports what was seen and decides whether a start is offered; the inner one
 * holds the tab, the scroll position and the unsaved model setting. Scrolling feeds two shared
 * values: one darkens the cover, the other keeps the page tall enough when the tab changes. The
 * setting's hook lives here, above the tabs, because its save button stands outside the tab's
 * content.
 */
import { setStringAsync } from 'expo-clipboard';
import Copy from 'lucide-react-native/icons/copy';
import Share from 'lucide-react-native/icons/share-2';
import { useEffect, useRef, useState } from 'react';
import { Pressable, type ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated, {
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';
import useSWR from 'swr';
import { askedOnce } from '#/character/profile/usePreview';
import { coverOf } from '#/games/adaptSimulatorGameToHomeCard';
import { GameGate } from '#/games/GameGate';
import { getGameStatsBatch, getGameStatsBatchKey } from '#/games/playerApi';
import { SimulatorGameModelSetting } from '#/games/setting/SimulatorGameModelSetting';
import { useSimulatorGameModelSetting } from '#/games/setting/useSimulatorGameModelSetting';
import { getSimulatorTrackingFromProject, trackSimulatorEvent } from '#/games/simulatorCardTracking';
import type { SimulatorGame } from '#/games/simulatorGameApi';
import { useGame } from '#/games/useGame';
import { useTranslation } from '#/i18n/useTranslation';
import type { RootStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { WexlyBackgroundView } from '#/ui/theme/WexlyBackgroundView';
import { showToast } from '#/ui/toasts/showToast';
import { InfoContent } from './InfoContent';
import { ShareGame } from './ShareGame';
import { type ProfileTab, SimulatorGameProfileContent } from './SimulatorGameProfileContent';

type Props = StackScreenProps<RootStackParamList, 'SimulatorGameProfile'>;

/** Scrolled so far, the page has hidden its cover: what comes to lie over it stays readable. */
const VEILED_AT = 240;

/** What there is to know and to set about a game: before it starts, or over it while it runs. */
export function SimulatorGameProfileScreen({ route, navigation }: Props) {
  // One form of the id for the request, the cache key and the lookup in the stats, whose keys are
  // strings.
  const projectId = String(route.params.projectId);
  const { fromGame = false } = route.params;
  const record = useGame(projectId);
  const { game } = record;

  // Nothing is reported before the game has arrived. The events go out again if the record is
  // replaced by a new object, as the effect compares it by identity.
  useEffect(() => {
    if (!game) return;
    const tracking = getSimulatorTrackingFromProject(game);
    trackSimulatorEvent('simulator_detail_page_exposure', tracking);
    if (!fromGame) trackSimulatorEvent('simulator_detail_start_exposure', tracking);
  }, [game, fromGame]);

  // Profile is mounted only beyond this point, so its hooks can count on a game.
  if (!game || record.needsConsent) {
    return (
      <SafeAreaView style={styles.page}>
        <WexlyHeader style={styles.header} />
        <GameGate {...record} />
      </SafeAreaView>
    );
  }

  const start = () => {
    trackSimulatorEvent('simulator_detail_start_click', getSimulatorTrackingFromProject(game));
    // It may run already, further below.
    navigation.popTo('SimulatorGameDetail', { projectId, projectName: game.name });
  };
  // Opened over a running game, the profile gets no onStart. Profile reads that absence as the
  // sign to give its main button to saving instead.
  return <Profile game={game} projectId={projectId} onStart={fromGame ? undefined : start} />;
}

function Profile({
  game,
  projectId,
  onStart,
}: {
  game: SimulatorGame;
  projectId: string;
  onStart?: () => void;
}) {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const [tab, setTab] = useState<ProfileTab>('info');
  const [isSharing, setIsSharing] = useState(false);
  const page = useRef<ScrollView>(null);
  // A ref, since the place is needed only when an explainer opens; as state, each layout would
  // render the page again.
  const tabTop = useRef(0);
  const scrolled = useSharedValue(0);
  // The lower edge of what is seen, measured from the top of the content. It stays 0 until the
  // first scroll event.
  const seenTo = useSharedValue(0);
  // The least height of the content after a change of tab. Scrolled to 300 in a window 700 high,
  // the page keeps at least 1000, so the offset of 300 remains reachable even if the new tab is
  // short.
  const [keptHeight, setKeptHeight] = useState(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset, layoutMeasurement }) => {
    scrolled.set(contentOffset.y);
    seenTo.set(contentOffset.y + layoutMeasurement.height);
  });
  // Goes from clear to opaque over the first 240: at 120 the opacity is 0.5. The clamp holds it at
  // 0 when the page is pulled below its top, where the offset turns negative, and at 1 further
  // down.
  const veiling = useAnimatedStyle(() => ({ opacity: Math.min(Math.max(scrolled.get() / VEILED_AT, 0), 1) }));
  const { data: stats } = useSWR(
    getGameStatsBatchKey(projectId),
    () => getGameStatsBatch([projectId]),
    askedOnce,
  );
  const isSetting = tab === 'setting';
  // Hooks can't be called conditionally, so the info tab passes an empty id instead of a project.
  // The id follows only when the setting tab is opened.
  const setting = useSimulatorGameModelSetting(isSetting ? projectId : '');
  const cover = coverOf(game);
  // One description for two places: the small button beside the tabs when the bar below is taken
  // by Start, or else the bar itself.
  const save = {
    text: t('Save'),
    onPress: setting.save,
    disabled: !setting.canSave,
    disabledStyleMode: 'opacity' as const,
  };
  // Start wins on both tabs. Without it the bar offers saving on the setting tab, and on the info
  // tab the value is false and no bar is drawn.
  const mainButton = onStart ? { text: t('Start'), onPress: onStart } : isSetting && save;

  function changeTab(next: ProfileTab) {
    // A choice that wasn't saved ends with its tab. A tap on the tab already open leaves it alone.
    if (next !== tab) setting.dropChoice();
    // A shorter one would let the tabs drop from under the finger.
    setKeptHeight(seenTo.get());
    setTab(next);
  }

  return (
    <View style={styles.page}>
      <WexlyBackgroundView
        safeArea={false}
        backgroundColor={colors.base}
        headerImageSource={cover}
        gradientLocations={[0.1, 0.3, 1]}
        style={{ paddingTop: top, paddingBottom: bottom }}
      >
        <Animated.View style={[styles.veil, veiling]} />
        <WexlyHeader
          title={<GameId id={String(game.game_id || game.project_id)} />}
          rightButton={<IconButton icon={Share} label={t('Share')} onPress={() => setIsSharing(true)} />}
          style={styles.header}
        />
        <Animated.ScrollView
          ref={page}
          onScroll={onScroll}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ minHeight: keptHeight }}
        >
          <SimulatorGameProfileContent
            project={game}
            stats={stats?.items?.[projectId]}
            tab={tab}
            onTabChange={changeTab}
            onTabPlaced={(top) => {
              // Counted from the top of the profile's body, which is the scroll view's only child
              // and starts at its top, so it serves directly as a scroll offset.
              tabTop.current = top;
            }}
            tabAction={
              isSetting &&
              onStart && <WexlyButton {...save} style={styles.pill} textStyle={styles.pillText} />
            }
          >
            {isSetting ? (
              <SimulatorGameModelSetting
                setting={setting}
                onExplain={() => page.current?.scrollTo({ y: tabTop.current, animated: false })}
              />
            ) : (
              <InfoContent project={game} />
            )}
          </SimulatorGameProfileContent>
        </Animated.ScrollView>
      </WexlyBackgroundView>
      {mainButton && (
        <View style={[styles.bar, { paddingBottom: bottom || 16 }]}>
          <WexlyButton
            {...mainButton}
            block
            primaryColor={colors.shadeMedium}
            style={styles.main}
            textStyle={styles.mainText}
          />
        </View>
      )}
      <ShareGame
        visible={isSharing}
        onClose={() => setIsSharing(false)}
        gameId={projectId}
        gameName={game.name}
        imageUrl={cover}
      />
    </View>
  );
}

/**
 * 'abcdefgh' becomes 'abc...fgh'. An empty id stays empty and gets no dots.
 */
const truncateId = (id: string) => id && `${id.slice(0, 3)}...${id.slice(-3)}`;

function GameId({ id }: { id: string }) {
  const { t } = useTranslation();
  async function copy() {
    // The whole id is copied, not the shortened one on show, and success is announced only if the
    // clipboard reports it.
    if (await setStringAsync(id)) showToast({ type: 'success', text2: t('Copied to clipboard') });
  }
  return (
    <Pressable role="button" hitSlop={10} onPress={copy} style={styles.id}>
      <Text style={styles.idText}>{truncateId(id)}</Text>
      <Icon icon={Copy} size={14} />
    </Pressable>
  );
}

/**
 * The veil fills the page and lies over the cover, so it must let touches through. The bar is
 * taken out of the layout and covers the end of the scroll view.
 */
const styles = ScaledSheet.create({
  page: { flex: 1, backgroundColor: colors.base },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: colors.base, pointerEvents: 'none' },
  header: { height: 49 },
  id: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 14,
    backgroundColor: colors.shade,
  },
  idText: { fontSize: 14, color: colors.textSecondary },
  pill: { height: 28, paddingHorizontal: 16, paddingVertical: 0, borderRadius: 14 },
  pillText: { fontSize: 13 },
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: 8,
    paddingHorizontal: 16,
    backgroundColor: colors.base,
  },
  mainText: { fontSize: 16, color: colors.text },
  main: { borderWidth: 1, borderRadius: 22, borderColor: colors.outline },
});
