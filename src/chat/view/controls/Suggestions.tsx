import Lightbulb from 'lucide-react-native/icons/lightbulb';
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import { useEffect } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { sendEvent } from '#/analytics/sendEvent';
import { useChatWindow } from '#/chat/core/useChatWindow';
import { useGenInspiration } from '#/chat/core/useGenInspiration';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import type { Chat } from '#/chatdata/types';
import { i18nKey } from '#/i18n/i18nKey';
import { inSeries, noteChange } from '#/platform/touch/quickTaps';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { CONTROL_GAP, Control } from './Control';
import { GenInspiration } from './GenInspiration';
import { useTurningRefresh } from './useTurningRefresh';

interface ButtonsProps {
  chatKey: string;
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
}

/** Beside the newest reply: opens the suggested answers to it. */
export function SuggestionButtons({ chatKey, isOpen, setIsOpen }: ButtonsProps) {
  const { refreshInspiration } = useGenInspiration(chatKey);
  const refresh = useTurningRefresh(refreshInspiration);
  return (
    <View ref={inSeries('unasked')} style={styles.buttons}>
      {isOpen && (
        <Animated.View style={refresh.style}>
          <Control icon={RotateCcw} label={i18nKey('Refresh')} onPress={refresh.press} />
        </Animated.View>
      )}
      <Control
        icon={Lightbulb}
        label={i18nKey('Suggestions')}
        isOpen={isOpen}
        onPress={() => {
          sendEvent('chat_hint_click', { character_id: chatKey });
          setIsOpen(!isOpen);
        }}
      />
    </View>
  );
}

/** The suggested answers, under the reply. */
export function SuggestionPanel({ chat, close }: { chat: Chat; close: () => void }) {
  const { handleSend } = useChatWindow(chat.chatKey, chat.isStory);
  useEffect(() => {
    noteChange();
    return noteChange;
  }, []);
  return (
    <View style={styles.panel}>
      <GenInspiration
        closeInspiration={close}
        handleSend={(text) => {
          getChatPreloadCache(chat.chatKey).getState().clearInspirationData();
          void handleSend(text);
        }}
      />
    </View>
  );
}

const styles = ScaledSheet.create({
  buttons: { gap: CONTROL_GAP },
  panel: { maxWidth: '80%', marginLeft: 10, paddingTop: 8 },
});
