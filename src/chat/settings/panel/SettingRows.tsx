import { useNavigation } from '@react-navigation/native';
import { useStore } from 'zustand';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { SwitchRow } from '#/chat/settings/frame/SwitchRow';
import { useChatKind } from '#/chat/settings/frame/useChatKind';
import { useOwnSettings } from '#/chat/settings/frame/useOwnSettings';
import { fontSizeLabels } from '#/chat/settings/look/fontSizeLabels';
import { useConversationStyle } from '#/chat/settings/useConversationStyle';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { useUserStore } from '#/stores/useUserStore';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { isBlackColor, isWhiteColor } from '#/ui/theme/colorMath';
import { VoiceAutoplayRow } from './VoiceAutoplayRow';

/** How the chat's partner writes, and how the chat looks. */
export function SettingRows({ characterId }: { characterId: string }) {
  const { t } = useTranslation();
  const { navigate } = useNavigation<StackNavigation<ChatStackParamList>>();
  const { isStory, isSingle, isRichText, color: imgPrimaryColor } = useChatKind(characterId);
  const imageUrl = useStore(getChatPreloadCache(characterId), (chat) => chat.imageUrl);
  const { isLoaded } = useOwnSettings(characterId, isStory);
  const config = useConfigPersistStore();
  const device = useChatPersistStore();
  const { conversationStyleData } = useConversationStyle();
  const isPlain = isSingle && !isRichText;
  const hasSwitches = useUserStore((state) => !!state.nickname) && isPlain;

  const bubble = device.chatBubbleColor;
  return (
    <WexlyCell.Group>
      {isSingle && (
        <WexlyCell
          isLink
          title={t('Conversation Style')}
          value={
            isLoaded
              ? conversationStyleData.find(({ id }) => id === config.conversationStyle)?.name
              : undefined
          }
          onPress={() => navigate('ConversationStyle', { characterId })}
        />
      )}
      <WexlyCell
        isLink
        title={t('Temperature')}
        value={isLoaded ? (isStory ? config.storyTempertaure : config.temperature) : undefined}
        onPress={() => navigate('SetTemp', { characterId })}
      />
      {isPlain && (
        <WexlyCell
          isLink
          title={t('Max Reply Message Length (words)')}
          value={isLoaded ? (config.autoMsgLength ? t('Auto') : config.messageLength) : undefined}
          onPress={() => navigate('SetMsgLen', { characterId })}
        />
      )}
      {hasSwitches && <VoiceAutoplayRow />}
      {hasSwitches && (
        <SwitchRow
          title={t('Streaming Replies')}
          value={device.streamReplyEnabled}
          onChange={device.setStreamReplyEnabled}
        />
      )}
      {hasSwitches && (
        <SwitchRow
          title={t('Video Sound On')}
          value={device.videoSoundEnabled}
          onChange={device.setVideoSoundEnabled}
        />
      )}
      {!isRichText && (
        <WexlyCell
          isLink
          title={t('Chat Bubble Style')}
          value={t(isBlackColor(bubble) ? 'Black' : isWhiteColor(bubble) ? 'White' : 'Theme Color')}
          onPress={() => navigate('ChatBubbleStyle', { imgPrimaryColor })}
        />
      )}
      {!isRichText && (
        <WexlyCell
          isLink
          title={t('Font Size')}
          value={t(fontSizeLabels[device.chatFontSize] ?? fontSizeLabels.Small)}
          onPress={() => navigate('FontSize', { imageUrl: imageUrl ?? '', imgPrimaryColor })}
        />
      )}
      {!isRichText && (
        <WexlyCell
          isLink
          title={t('Background')}
          onPress={() => navigate('BackgroundSetting', { characterId })}
        />
      )}
    </WexlyCell.Group>
  );
}
