import MessageCirclePlus from 'lucide-react-native/icons/message-circle-plus';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import ThumbsDown from 'lucide-react-native/icons/thumbs-down';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import type { ComponentProps } from 'react';
import { Pressable } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { useStore } from 'zustand';
import { sendEvent } from '#/analytics/sendEvent';
import { getChatPreloadCache } from '#/chat/core/getChatPreloadCache';
import { GREETING_KEY } from '#/chat/core/mergeMessages';
import type { Chat, ChatMessage } from '#/chat/core/types';
import { useChatWindow } from '#/chat/core/useChatWindow';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/Icon';
import { ScaledSheet, s } from '#/ui/ScaledSheet';
import { dislikeReply, likeReply } from './rateReply';
import { whenFree } from './whenFree';

const GAP = 8;
const SIZE = 28;

/** The room that the controls take below a bubble: a reply keeps it free while it is being written. */
export const CONTROLS_HEIGHT = s(SIZE + GAP);

const appearing: CSSAnimationProperties = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 300,
};

interface Props {
  chat: Chat;
  id: string;
  row: ChatMessage;
}

/** What can be done with the newest reply, under its bubble. */
export function ReplyControls({ chat, id, row }: Props) {
  const { chatKey, isStory } = chat;
  const { handleRetell, handleSendAnotherMsg } = useChatWindow(chatKey, isStory);
  const feedback = useStore(getChatPreloadCache(chatKey), (state) => state.lastMessageFeedback);
  if (id === GREETING_KEY) return null;

  const ask = (event: string, handle: () => void) =>
    whenFree(() => {
      sendEvent(event, { character_id: chatKey });
      getChatPreloadCache(chatKey).getState().clearInspirationData();
      handle();
    });

  return (
    <Animated.View style={[styles.bar, appearing]}>
      <Control
        icon={RefreshCw}
        label="Retell"
        onPress={() => ask('chat_regenerate_click', () => handleRetell(id))}
      />
      {!isStory && (
        <Control
          icon={MessageCirclePlus}
          label="Another reply"
          onPress={() => ask('chat_one_more_click', handleSendAnotherMsg)}
        />
      )}
      <Control
        icon={ThumbsUp}
        label="Like"
        isOn={!!feedback?.like_text}
        onPress={() => likeReply(chat, row)}
      />
      <Control
        icon={ThumbsDown}
        label="Dislike"
        isOn={!!feedback?.dislike}
        onPress={() => dislikeReply(chat, row)}
      />
    </Animated.View>
  );
}

interface ControlProps {
  icon: ComponentProps<typeof Icon>['icon'];
  label: string;
  /** Of a control that is on or off. */
  isOn?: boolean;
  onPress: () => void;
}

function Control({ icon, label, isOn, onPress }: ControlProps) {
  const { t } = useTranslation();
  return (
    <Pressable
      role="button"
      aria-label={t(label)}
      aria-pressed={isOn}
      hitSlop={GAP / 2}
      onPress={onPress}
      style={({ pressed }) => [styles.control, pressed && styles.pressed]}
    >
      <Icon icon={icon} size={16} isFilled={isOn} />
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  bar: { flexDirection: 'row', gap: GAP, paddingTop: GAP },
  // Dark on any picture.
  control: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  pressed: { opacity: 0.6 },
});
