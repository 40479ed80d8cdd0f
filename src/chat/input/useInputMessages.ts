import { useEffect, useEffectEvent } from 'react';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { useIsCurrentChat } from './useIsCurrentChat';

/** Tells of texts that other parts of the app put into the chat bar. */
export function useInputMessages(characterId: string, onText: (text: string) => void): void {
  const isCurrent = useIsCurrentChat(characterId);
  const take = useEffectEvent(onText);
  useEffect(() => {
    if (!isCurrent) return;
    return AppEventEmitter.addListener('setInputMessage', (message) => {
      // Another chat's service may be late.
      if (message.characterId === characterId) take(message.text);
    });
  }, [isCurrent, characterId]);
}
