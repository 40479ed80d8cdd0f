import { callsOf } from '#/chatdata/callsOf';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { GREETING_KEY, isLocal } from '#/chatdata/state/mergeMessages';
import type { Chat } from '#/chatdata/types';

/** Begins a chat of which nothing is known yet with the greeting. Its history then says what was really said. */
export function showGreeting(chat: Chat, greeting: string): void {
  const { messages, addOrUpdateMessages } = getMsgCache(chat.chatKey).getState();
  if (!Object.values(messages).every(isLocal)) return;
  addOrUpdateMessages([
    {
      sequence: GREETING_KEY,
      sender_type: callsOf(chat).partner,
      receiver_type: 'user',
      content: greeting,
      content_type: 'text',
      timestamp: Math.floor(Date.now() / 1000),
    },
  ]);
}
