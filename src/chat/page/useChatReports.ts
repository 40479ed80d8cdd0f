import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';
import { useStore } from 'zustand';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useUserAction } from '#/account/useUserAction';
import { createRecommendChatExitReporter } from '#/analytics/createRecommendChatExitReporter';
import { cancelFirstInteractive, startFirstInteractive } from '#/analytics/firstInteractive';
import { isNewUserById } from '#/analytics/isNewUserById';
import { onPageEnd, onPageStart, uploadPageProperties } from '#/analytics/QtTracking';
import { sendEvent } from '#/analytics/sendEvent';
import { useVideoTracker } from '#/analytics/useVideoTracker';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getChatListEntryType, setChatListEntryType } from '#/chatdata/state/toChatPage';
import { useChatRoute } from '#/chatdata/state/useChatKey';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { i18n } from '#/i18n/i18n';
import { normalizeLanguageCode } from '#/i18n/languages';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { useUserStore } from '#/stores/useUserStore';
import { useScreenFocus } from '#/ui/useScreenFocus';

const DURATION_PAGE = 'chat_page_duration_exposure';
/** Whoever has chatted this long may like the app enough to rate it. */
const ROUNDS_TO_RATE = 10;

/** Counts and reports a visit to a chat. */
export function useChatReports(): void {
  const { characterId, isStory = false, fromStarterPicksStartChatting } = useChatRoute().params;
  const scene = fromStarterPicksStartChatting ? 'orientation' : 'normal';
  useRounds();
  useFirstChatRounds(characterId, scene);
  useDuration(characterId, isStory);

  const isVideo = useStore(getChatPreloadCache(characterId), (state) => state.latestMediaType === 'video');
  useVideoTracker('chatDetail', useScreenFocus() && isVideo);

  useEffect(() => {
    sendEvent('chat_page_exposure', { character_id: characterId, scene, platform: 'android' });
  }, [characterId, scene]);
}

/** The rounds of one visit: what a recommendation learns from them, and whether they ask for a rating. */
export function useRounds(): void {
  const { characterId, recommendTracking } = useChatRoute().params;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each character's chat is a visit of its own
  useEffect(() => {
    const { resetChatSessionRoundCount, setShowRatingModalAfterLike } = useChatStore.getState();
    const getRounds = () => useChatStore.getState().chatSessionRoundCount;
    const reportExit = createRecommendChatExitReporter(recommendTracking, getRounds, () =>
      normalizeLanguageCode(i18n.language),
    );
    resetChatSessionRoundCount();
    startFirstInteractive('chat');
    return () => {
      cancelFirstInteractive('chat');
      reportExit();
      if (getRounds() >= ROUNDS_TO_RATE) setShowRatingModalAfterLike(true);
      resetChatSessionRoundCount();
    };
  }, [characterId, recommendTracking]);
}

/** Follows somebody's very first chat message by message. */
function useFirstChatRounds(characterId: string, scene: string): void {
  const { updateUserInfo } = useUserAction();
  useEffect(() => {
    let isFirstChat = useUserStore.getState().hasEverChatted === false;
    let isUserReloaded = false;
    let rounds = 0;
    return AppEventEmitter.addListener('CHAT_USER_SEND_MESSAGE', (sent) => {
      if (sent.characterId !== characterId) return;
      // The first message makes the user one who has chatted: the chat stays the first one all the same.
      isFirstChat ||= useUserStore.getState().hasEverChatted === false;
      if (!isFirstChat) return;
      rounds += 1;
      sendEvent('orientation_first_chat_rounds', { character_id: characterId, rounds, scene });
      if (isUserReloaded) return;
      isUserReloaded = true;
      updateUserInfo().catch(() => {
        isUserReloaded = false;
      });
    });
  }, [characterId, scene, updateUserInfo]);
}

/** Times the visit while the app is in front, anew for each model that answers. */
function useDuration(characterId: string, isStory: boolean): void {
  const navigation = useNavigation();
  const model = useConfigPersistStore((state) => (isStory ? state.storyModelId : state.modelId));
  const [listType] = useState(getChatListEntryType);
  useEffect(() => setChatListEntryType(), []);

  const start = useEffectEvent(() => {
    onPageStart(DURATION_PAGE);
    uploadPageProperties(DURATION_PAGE, {
      character_id: characterId,
      is_new: isNewUserById(useUserStore.getState().userId),
      chat_mode: 'normal',
      model,
      platform: 'app',
      ...(listType && { chat_list_type: listType }),
    });
  });

  useEffect(() => {
    if (!model) return;
    let isRunning = true;
    start();
    const listener = AppState.addEventListener('change', (state) => {
      const runs = state === 'active' && navigation.isFocused();
      if (runs && !isRunning) start();
      if (!runs && isRunning) onPageEnd(DURATION_PAGE);
      isRunning = runs;
    });
    return () => {
      listener.remove();
      if (isRunning) onPageEnd(DURATION_PAGE);
    };
  }, [model, navigation]);
}
