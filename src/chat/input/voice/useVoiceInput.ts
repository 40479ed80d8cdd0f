import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { sendEvent } from '#/analytics/sendEvent';
import type { ChatInput } from '#/chat/input/createChatInput';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useHoldToTalk } from '#/voice/recording/useHoldToTalk';
import { type Send, sendRecording } from './sendRecording';

const KEYBOARD_LEAVES_MS = 180;

interface Bar {
  chatKey: string;
  input: ChatInput;
  isFocused: boolean;
  /** The user has turned to talking, or back: drawers and tips close. */
  onTurn: () => void;
  onSend: Send;
  /** What stood in the field goes with the recording. */
  onSent: () => void;
}

/** The chat bar's side of talking: its mode, and what each of its hold areas does. */
export function useVoiceInput({ chatKey, input, isFocused, onTurn, onSend, onSent }: Bar) {
  const [mode, setMode] = useState(() => useChatPersistStore.getState().chatInputMode);
  const isSending = useChatStore((state) => state.isSending);
  const lockPager = useChatStore((state) => state.setPagerScrollLocked);
  useEffect(() => () => lockPager(false), [lockPager]);

  async function leaveField() {
    onTurn();
    Keyboard.dismiss();
    if (isFocused) await new Promise((resolve) => setTimeout(resolve, KEYBOARD_LEAVES_MS));
  }

  function keepMode(chatInputMode: typeof mode) {
    setMode(chatInputMode);
    useChatPersistStore.setState({ chatInputMode });
  }

  const { hold, isBusy, isPanelVisible } = useHoldToTalk({
    beforeRecording: leaveField,
    async onRecorded(recording) {
      const { isStory } = getChatPreloadCache(chatKey).getState();
      const { text } = input.getState();
      const isSent = await sendRecording({ chatKey, isStory }, recording, onSend);
      // The next message may have been begun meanwhile.
      if (isSent && input.getState().text === text) onSent();
    },
  });

  return {
    mode,
    hold,
    isPanelVisible,
    isSending,
    async toVoiceMode() {
      sendEvent('chat_voice_click', { action: 'record_button_click' });
      await leaveField();
      keepMode('voice');
    },
    toTextMode() {
      onTurn();
      keepMode('text');
    },
    /** For a text that was put into the field: the user still prefers to talk. */
    showField() {
      onTurn();
      setMode('text');
    },
    area: {
      disabled: isBusy || isSending,
      onHoldStart() {
        lockPager(true);
        sendEvent('chat_voice_click', { action: mode === 'text' ? 'long_press_record' : 'hold_to_talk' });
        void hold.start();
      },
      onHoldEnd(cancelled: boolean) {
        lockPager(false);
        hold.end(cancelled);
      },
      onCancelStateChange: hold.setCancelZone,
    },
  };
}

export type VoiceInput = ReturnType<typeof useVoiceInput>;
