import { useEffect } from 'react';
import { create } from 'zustand';
import { useScreenFocus } from '#/ui/useScreenFocus';

const useCurrentChat = create<{ characterId?: string }>()(() => ({}));

/**
 * Chats lie over each other, each with its own bar and dialogs. The one that was in front last is meant when
 * somebody writes into the bar or opens a dialog; its settings may lie over it then.
 */
export function useIsCurrentChat(characterId: string): boolean {
  const isInFront = useScreenFocus();
  useEffect(() => {
    if (isInFront) useCurrentChat.setState({ characterId });
  }, [isInFront, characterId]);
  return useCurrentChat((current) => current.characterId === characterId);
}
