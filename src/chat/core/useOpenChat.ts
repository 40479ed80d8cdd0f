import { useEffect } from 'react';
import { useStore } from 'zustand';
import type { SearchTracking } from '#/analytics/types';
import { holdChat } from '#/chatdata/state/createChatCache';
import { getChatStreamingCache } from '#/chatdata/state/getChatStreamingCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { conversationOf } from './Conversation';
import { useAwaitedAnswer } from './useAwaitedAnswer';

/**
 * Keeps a chat open for as long as its window is there and no other chat lies over it; its own settings may. A
 * reply that is still to come ends with it. Gives whether one can be expected that was asked for on an earlier visit.
 */
export function useOpenChat(chatKey: string, isStory: boolean, searchTracking?: SearchTracking): boolean {
  const chat = { chatKey, isStory };
  const conversation = conversationOf(chat);
  const isInFront = useChatStore((state) => state.currentCharacterId === chatKey);
  const isSending = useChatStore((state) => state.isSending);
  const isReplying = useStore(getChatStreamingCache(chatKey), (state) => state.isGenerating);
  useEffect(() => holdChat(chatKey), [chatKey]);
  useEffect(() => (isInFront ? conversation.open() : undefined), [conversation, isInFront]);
  useEffect(() => {
    conversation.searchTracking = searchTracking;
  }, [conversation, searchTracking]);
  return useAwaitedAnswer(chat, isInFront && !isSending && !isReplying);
}
