import { useEffect } from 'react';
import { type Conversation, conversationOf } from './Conversation';
import type { SearchTracking } from './types';

type ChatHandlers = Pick<
  Conversation,
  | 'handleSend'
  | 'handleSendAnotherMsg'
  | 'handleResendMessage'
  | 'handleRetell'
  | 'handleBacktrack'
  | 'handleStartFromMessage'
>;

/**
 * What can be done with a chat. Every caller gets the same owner, wherever it stands: the chat's dialogs are
 * drawn outside its screen, and its settings are a screen of their own. The chat ends with its last caller.
 */
export function useChatWindow(
  chatKey: string,
  isStory: boolean,
  searchTracking?: SearchTracking,
): ChatHandlers {
  const conversation = conversationOf({ chatKey, isStory });
  useEffect(() => conversation.hold(), [conversation]);
  useEffect(() => {
    if (searchTracking) conversation.searchTracking = searchTracking;
  }, [conversation, searchTracking]);
  return conversation;
}
