import { useNavigation } from '@react-navigation/native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { loadChatProfile } from '#/chat/core/loadChatProfile';
import { getChatPreloadCache } from '#/chat/state/getChatPreloadCache';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';
import { WexlyModal } from '#/ui/overlays/WexlyModal';

interface Props {
  characterId: string;
  open: boolean;
  onClose?: () => void;
}

/** Before a character for adults: the user turns Limitless mode on, or leaves. */
export function LimitlessPrompt({ characterId, open, onClose }: Props) {
  const { t } = useTranslation();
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

  return (
    <WexlyModal
      open={open}
      title={i18nKey('Display limitless content')}
      content={t(
        'Do you want to turn on Limitless mode to view 18+ characters, including your own and others on the homepage?',
      )}
      okBtnText={t('Enable')}
      onCancel={leave}
      onConfirm={enable}
      blurBackground
    />
  );
}
