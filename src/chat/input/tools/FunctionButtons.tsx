import Clapperboard from 'lucide-react-native/icons/clapperboard';
import { Pressable, View } from 'react-native';
import { useStore } from 'zustand';
import { sendEvent } from '#/analytics/sendEvent';
import type { SearchTracking } from '#/analytics/types';
import { GiftButtons } from '#/chat/gifts/GiftButtons';
import ChatLiveIconAnimated from '#/chat/view/ChatLiveIconAnimated';
import { isSingleChat } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import type { RoleCardInfo } from '#/net/types';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { RedDot } from './RedDot';
import { useEnterInteractiveMode } from './useEnterInteractiveMode';
import { INTERACTIVE_RED_DOT_STORAGE_KEY, useRedDot } from './useRedDot';

const ICON_COLOR = 'rgba(255, 255, 255, 0.8)';

interface Props {
  characterId: string;
  userRoleCard?: RoleCardInfo | null;
  searchTracking?: SearchTracking;
  onAnyAction: () => void;
}

/** The tools at the end of the function row. */
export function FunctionButtons(props: Props) {
  const isSingle = useStore(getChatPreloadCache(props.characterId), isSingleChat);
  return (
    <>
      <View style={styles.space} />
      <GiftButtons characterId={props.characterId} onAnyAction={props.onAnyAction} />
      {isSingle && <InteractiveButton {...props} />}
      {isSingle && <LiveStudioButton {...props} />}
    </>
  );
}

function InteractiveButton({ characterId, userRoleCard, searchTracking, onAnyAction }: Props) {
  const { t } = useTranslation();
  const dot = useRedDot(INTERACTIVE_RED_DOT_STORAGE_KEY);
  const { isEntering, enter } = useEnterInteractiveMode(characterId);
  return (
    <Pressable
      role="button"
      aria-label={t('Interactive Mode')}
      aria-busy={isEntering}
      disabled={isEntering}
      hitSlop={10}
      onPress={() => {
        onAnyAction();
        dot.markSeen();
        enter(userRoleCard, searchTracking);
      }}
      style={styles.button}
    >
      {isEntering ? <Loading /> : <Icon icon={Clapperboard} size={s(22)} color={ICON_COLOR} />}
      {dot.isUnseen && <RedDot />}
    </Pressable>
  );
}

function LiveStudioButton({ characterId, onAnyAction }: Props) {
  const { t } = useTranslation();
  const isFilming = useStore(
    getChatPreloadCache(characterId),
    (state) => state.chatMediaCreateOneTimeVideoLoading,
  );
  return (
    <Pressable
      role="button"
      aria-label={t('Live Studio')}
      hitSlop={10}
      onPress={() => {
        onAnyAction();
        hapticsFeedbackLight();
        sendEvent('chat_live_studio_setting_click', { character_id: characterId });
        useChatModalStore.getState().setLiveStudioModalOpen(true);
      }}
      style={styles.button}
    >
      {isFilming ? <Loading /> : <ChatLiveIconAnimated color={ICON_COLOR} playCount={2} />}
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  // With the row's gap on both sides of it; a quarter of that will do where a season's gifts need the room.
  space: { flexGrow: 1, marginRight: -18 },
  button: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
});
