import { useEffect, useState } from 'react';
import { reloadHistory } from '#/chat/core/chatHistoryPages';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { genVoiceCallReply } from '#/voice/call/voiceCallApi';

export interface VoiceCallEnd {
  /** The message that was the newest then. */
  anchor?: string;
  isReplyLoading: boolean;
  reply: string;
}

/** The last voice call that ended while the chat was open, and what the character wrote after it. */
export function useVoiceCallEnd(chatKey: string): VoiceCallEnd | undefined {
  const [end, setEnd] = useState<VoiceCallEnd>();

  useEffect(() => {
    const { setIsVoiceCallReplyPending } = useChatStore.getState();
    let latest: string | undefined;

    const remove = AppEventEmitter.addListener('VOICE_CALL_END_RESULT', async ({ characterId, callId }) => {
      if (characterId !== chatKey) return;
      const anchor = getMsgCache(chatKey).getState().messageIds[0];
      latest = callId;
      setEnd({ anchor, isReplyLoading: !!callId, reply: '' });
      setIsVoiceCallReplyPending(!!callId);
      if (!callId) return;
      const reply = await genVoiceCallReply(callId).catch((error) => {
        console.warn('genVoiceCallReply error:', error);
        return undefined;
      });
      // Another call may have ended meanwhile, or the chat been left.
      if (latest !== callId) return;
      setEnd({ anchor, isReplyLoading: false, reply: reply?.content?.trim() ?? '' });
      setIsVoiceCallReplyPending(false);
      // From now on it is a message like any other: this place is the next call's.
      void reloadHistory({ chatKey, isStory: false }).catch(() => {});
    });
    return () => {
      latest = undefined;
      remove();
      setIsVoiceCallReplyPending(false);
    };
  }, [chatKey]);

  return end;
}
