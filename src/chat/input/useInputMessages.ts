import { useEffect } from 'react';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import type { ChatInput } from './createChatInput';
import { useIsCurrentChat } from './useIsCurrentChat';

/** Takes texts that other parts of the app put into the chat bar, as if they were typed. */
export function useInputMessages(characterId: string, input: ChatInput): void {
  const isCurrent = useIsCurrentChat(characterId);
  useEffect(() => {
    if (isCurrent) return AppEventEmitter.addListener('setInputMessage', input.getState().changeText);
  }, [isCurrent, input]);
}
