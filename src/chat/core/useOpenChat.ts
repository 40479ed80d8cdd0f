import { useEffect } from 'react';
import type { SearchTracking } from '#/analytics/types';
import { holdChat } from '#/chatdata/state/createChatCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { conversationOf } from './Conversation';

/**
 * Keeps a chat open for as long as its window is there and no other chat lies over it; its own settings may. A
 * reply that is still to come ends with it.
 */
export function useOpenChat(chatKey: string, isStory: boolean, searchTracking?: SearchTracking): void {
  const conversation = conversationOf({ chatKey, isStory });
  const isInFront = useChatStore((state) => state.currentCharacterId === chatKey);
  useEffect(() => holdChat(chatKey), [chatKey]);
  useEffect(() => (isInFront ? conversation.open() : undefined), [conversation, isInFront]);
  useEffect(() => {
    conversation.searchTracking = searchTracking;
  }, [conversation, searchTracking]);
}
