import { type Conversation, conversationOf } from './Conversation';

type ChatHandlers = Pick<
  Conversation,
  | 'handleSend'
  | 'handleSendAnotherMsg'
  | 'handleResendMessage'
  | 'handleRetell'
  | 'handleBacktrack'
  | 'handleReset'
  | 'handleStartFromMessage'
>;

/** What can be done with a chat. Every caller gets the same owner, wherever it stands. */
export const useChatWindow = (chatKey: string, isStory: boolean): ChatHandlers =>
  conversationOf({ chatKey, isStory });
