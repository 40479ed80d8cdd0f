import { useNavigation } from '@react-navigation/native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { loadChatProfile } from '#/chat/core/loadChatProfile';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { logFailure } from '#/net/logFailure';
import { LimitlessContentModal } from './LimitlessContentModal';

interface Props {
  characterId: string;
  open: boolean;
  onClose?: () => void;
}

/** Before a character for adults: the user turns Limitless mode on, or leaves. */
export function LimitlessPrompt({ characterId, open, onClose }: Props) {
  const navigation = useNavigation();

  function leave() {
    navigation.goBack();
    onClose?.();
  }

  function enable() {
    useConfigPersistStore.getState().setNSFW(true);
    onClose?.();
    // The service tells more of a character to those who may see it.
    loadChatProfile(characterId, getChatPreloadCache(characterId).getState().isStory).catch((error) =>
      logFailure('Failed to load character data:', error),
    );
  }

  return <LimitlessContentModal open={open} onCancel={leave} onConfirm={enable} />;
}
