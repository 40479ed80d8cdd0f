import { useNavigation } from '@react-navigation/native';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { Keyboard, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { useChatWindow } from '#/chat/core/useChatWindow';
import { replaceCharIntroductionPlaceHolders } from '#/chat/text/replaceCharIntroductionPlaceHolders';
import { CustomContextMenu } from '#/chat/view/controls/CustomContextMenu';
import { userMenu } from '#/chat/view/controls/messageMenus';
import { useChatColors } from '#/chat/view/useChatColors';
import { MessageRenderer } from '#/chat/view/words/MessageRenderer';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import type { Chat } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { inSeries } from '#/platform/touch/quickTaps';
import { IconButton } from '#/ui/controls/IconButton';
import { formatChatTime } from '#/ui/text/times';
import { isBlackColor } from '#/ui/theme/colorMath';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { AnimationLoading } from './AnimationLoading';
import type { MessageRowProps } from './AppChatMessage';
import { bubbleLook, bubbleWidth } from './Bubble';
import { ChatVoiceUrl, recordingOf } from './ChatVoiceUrl';
import { SelectableRow } from './SelectableRow';

const WHITE = 'rgba(255, 255, 255, 0.9)';
/** A longer silence before a message is worth a label, in seconds. */
const SILENCE = 5 * 60;

/** What the user said, on the right. */
export function UserRow({ chat, id, prevId, row, searchHighlightQuery }: MessageRowProps) {
  const { chatKey, isStory } = chat;
  const { language } = useTranslation();
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const nickname = useStore(getChatPreloadCache(chatKey), (state) => state.nickname);
  const timeBefore = useStore(getMsgCache(chatKey), ({ messages }) => messages[prevId ?? '']?.timestamp);
  const { bubbleBgColor, textNormalColor, textHighlightColor } = useChatColors(chatKey);
  // Black bubbles are black on both sides; any other colour is the character's alone.
  const colors = isBlackColor(bubbleBgColor) ? { textNormalColor, textHighlightColor } : {};

  const { timestamp, status } = row;
  const recording = recordingOf(row);
  const isHeard = row.content_type !== 'voice' || !!recording.audioUrl || status !== 'pending';
  const shownText = replaceCharIntroductionPlaceHolders(row.content, nickname ?? '');

  return (
    <>
      {!!timestamp && !!timeBefore && Math.abs(timestamp - timeBefore) > SILENCE && (
        <View style={styles.time}>
          <Text style={styles.timeText}>{formatChatTime(timestamp * 1000, language)}</Text>
        </View>
      )}
      <SelectableRow
        id={id}
        row={row}
        text={shownText}
        chip={!!recording.audioUrl && <ChatVoiceUrl chatKey={chatKey} {...recording} />}
      >
        {status === 'failed' && <ResendButton chat={chat} id={id} />}
        {isHeard ? (
          <CustomContextMenu
            style={bubbleLook(
              'user',
              isBlackColor(bubbleBgColor) ? bubbleBgColor : WHITE,
              bubbleWidth(isStory, 'user'),
            )}
            onPress={Keyboard.dismiss}
            items={() => userMenu({ chat, id, row, shownText, isNewestText: false, navigation })}
          >
            <MessageRenderer
              text={shownText}
              isStory={isStory}
              searchHighlightQuery={searchHighlightQuery}
              {...colors}
            />
          </CustomContextMenu>
        ) : (
          <View style={bubbleLook('user', WHITE)}>
            <AnimationLoading color="black" />
          </View>
        )}
      </SelectableRow>
    </>
  );
}

function ResendButton({ chat, id }: { chat: Chat; id: string }) {
  const { t } = useTranslation();
  const { handleResendMessage } = useChatWindow(chat.chatKey, chat.isStory);
  return (
    <IconButton
      ref={inSeries('unasked')}
      icon={CircleAlert}
      label={t('Send again')}
      color="#FF5F5F"
      size={28}
      onPress={() => handleResendMessage(id)}
    />
  );
}

const styles = ScaledSheet.create({
  time: {
    marginTop: 16,
    marginBottom: 4,
    alignSelf: 'center',
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 10,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  timeText: { color: 'rgba(255, 255, 255, 0.8)', fontSize: 11 },
});
