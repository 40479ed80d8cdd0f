import { useNavigation } from '@react-navigation/native';
import Settings from 'lucide-react-native/icons/settings-2';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useFirstTimeGuide } from '#/account/useFirstTimeGuide';
import { sendEvent } from '#/analytics/sendEvent';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { IconButton } from '#/ui/controls/IconButton';
import { ConnectedTooltip } from '#/ui/overlays/ConnectedTooltip';

/** Leads to the chat's settings, and carries the hints about them: one at a time. */
export function SettingsButton({ characterId, isStory }: { characterId: string; isStory: boolean }) {
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const guide = useSettingsGuide(isStory);

  function openSettings() {
    hapticsFeedbackLight();
    sendEvent('chat_setting_click', { character_id: characterId });
    navigation.navigate('ChatSetting', { characterId });
  }

  return (
    <ConnectedTooltip
      visible={!!guide}
      onClose={guide?.close}
      content={{ emoji: '🎉', text: guide && t(guide.text) }}
      modalType="portal"
      portalHost="ChatGuideTooltip"
    >
      <IconButton icon={Settings} label={t('Chat Settings')} onPress={openSettings} />
    </ConnectedTooltip>
  );
}

function useSettingsGuide(isStory: boolean) {
  const isNewLength = useConfigPersistStore((state) => state.autoMsgLength && state.isOldUser);
  const lengthGuide = useFirstTimeGuide(GuideRegistryKey.CHAT_SETTINGS_AUTO_MSG_LENGTH_GUIDE);
  const isSoundNew = useChatModalStore((state) => state.showVideoSoundGuideOnAutoVideo);
  const soundGuide = useFirstTimeGuide(GuideRegistryKey.MEDIA_VIDEO_SOUND_GUIDE_AUTO_VIDEO);

  if (!isStory && isNewLength && lengthGuide.isDue) {
    return {
      text: i18nKey(
        'Auto Message Length enabled. You can switch back to manual in "Max Reply Length (words)".',
      ),
      close: lengthGuide.markSeen,
    };
  }
  if (isSoundNew && soundGuide.isDue) {
    return {
      text: i18nKey('Turn off the background sound of the video here.'),
      close: () => {
        useChatModalStore.getState().setShowVideoSoundGuideOnAutoVideo(false);
        soundGuide.markSeen();
      },
    };
  }
  return undefined;
}
