import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { PageGemNotice } from '#/chat/dialogs/PageGemNotice';
import { useChatListRefreshOnLeave } from '#/chatlist/useChatListRefreshOnLeave';
import { GameGate } from '#/games/GameGate';
import { postGamePlay } from '#/games/playerApi';
import { getSimulatorTrackingFromProject } from '#/games/simulatorCardTracking';
import { useGame } from '#/games/useGame';
import { useTranslation } from '#/i18n/useTranslation';
import type { RootStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { isSilentWhenHidden } from '#/platform/webView/WebView';
import { useAuthStore } from '#/stores/useAuthStore';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { GamePill } from './GamePill';
import { SimulatorGameWebViewHost } from './SimulatorGameWebViewHost';
import { useUsageTimer } from './useUsageTimer';

type Props = StackScreenProps<RootStackParamList, 'SimulatorGameDetail'>;

/** A game, full screen. Another one starts afresh; for another user every page is closed anyway. */
export const SimulatorGameDetailScreen = (props: Props) => (
  <RunningGame key={props.route.params.projectId} {...props} />
);

function RunningGame({ route, navigation }: Props) {
  const { t } = useTranslation();
  const projectId = String(route.params.projectId);
  const record = useGame(projectId);
  const { game } = record;
  const projectName = game?.name || route.params.projectName || '';
  const [isLeaving, setIsLeaving] = useState(false);
  // Behind the login screen the game waits for its player. Where it would be heard there, it is closed, and begins anew.
  const isCovered = useAuthStore((state) => state.loginModalOpen);
  const isPlayReported = useRef(false);
  useUsageTimer(
    game ? getSimulatorTrackingFromProject(game) : { simulatorId: projectId, creatorId: undefined },
  );
  useChatListRefreshOnLeave();

  function reportPlay() {
    if (isPlayReported.current) return;
    isPlayReported.current = true;
    postGamePlay({ game_id: projectId, version: game?.publish_version }).catch(() => {});
  }

  const stay = () => setIsLeaving(false);

  function leave() {
    setIsLeaving(false);
    navigation.goBack();
  }

  return (
    <View style={styles.screen}>
      <SafeAreaView style={styles.screen}>
        {game && !record.needsConsent ? (
          (!isCovered || isSilentWhenHidden) && (
            <SimulatorGameWebViewHost
              projectId={projectId}
              publishedUrl={game.published_url ?? ''}
              title={projectName}
              isHidden={isCovered}
              onLoadSuccess={reportPlay}
              onRetry={record.retry}
            />
          )
        ) : (
          <GameGate {...record} />
        )}
      </SafeAreaView>
      <GamePill
        onInfo={() => navigation.navigate('SimulatorGameProfile', { projectId, projectName, fromGame: true })}
        onExit={() => setIsLeaving(true)}
      />
      <WexlyModal
        open={isLeaving}
        mode="portal"
        portalName="SimulatorGameExitModal"
        content={t('Are you sure you want to exit?')}
        cancelBtnText={t('Stay')}
        okBtnText={t('Exit')}
        onCancel={stay}
        onClose={stay}
        onConfirm={leave}
      />
      <PageGemNotice />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'black' } });
