import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { create } from 'zustand';
import { useScreenFocus } from '#/ui/useScreenFocus';

const useCurrentChat = create<{ characterId?: string; page?: string }>()(() => ({}));

/**
 * Chats lie over each other, each with its own bar and dialogs. The one that was in front last is meant when
 * somebody writes into the bar or opens a dialog; its settings may lie over it then.
 */
export function useIsCurrentChat(characterId: string): boolean {
  const isInFront = useScreenFocus();
  // A scene or the mini phone has the same character as the chat under it.
  const page = useContext(NavigationRouteContext)?.key;
  useEffect(() => {
    if (isInFront) useCurrentChat.setState({ characterId, page });
  }, [isInFront, characterId, page]);
  return useCurrentChat((current) => current.characterId === characterId && current.page === page);
}
