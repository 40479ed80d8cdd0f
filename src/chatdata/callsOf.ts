import {
  backtrack,
  backtrackStory,
  chatHistory,
  editMessage,
  editStoryMessage,
  getMessageFeedback,
  getStoryFeedback,
  retell,
  retellStory,
  sendAnotherMsg,
  sendAnotherMsgStory,
  sendMessage,
  sendStoryMessage,
  storyHistory,
} from './chatApi';
import type { Chat, ChatReply, HistoryRecord, MessageFeedback, VoiceRecord } from './types';

interface ChatCalls {
  /** How the other side is named in messages. */
  partner: 'character' | 'story';
  send: (text: string, voice: VoiceRecord) => Promise<ChatReply>;
  sendAnother: () => Promise<ChatReply>;
  retell: (sequence: string) => Promise<ChatReply>;
  edit: (sequence: string, content: string) => Promise<unknown>;
  backtrack: (sequence: string) => Promise<unknown>;
  getFeedback: (msg_id: number) => Promise<MessageFeedback | null>;
  /** The page that ends with the cursor; 0 asks for the newest one. */
  getHistory: (
    cursor: number,
    size: number,
    language: string,
    withMedia?: boolean,
  ) => Promise<HistoryRecord[]>;
}

/** The service's calls for one chat, the same for characters and stories. */
export const callsOf = ({ chatKey, isStory }: Chat): ChatCalls =>
  isStory
    ? {
        partner: 'story',
        send: (text, voice) => sendStoryMessage(chatKey, text, voice.voiceFileKey, voice.durationSecs),
        sendAnother: () => sendAnotherMsgStory(chatKey),
        retell: (sequence) => retellStory(chatKey, sequence),
        edit: (sequence, content) =>
          editStoryMessage({ character_id: chatKey, sequence, sender_type: 'story', content }),
        backtrack: (sequence) => backtrackStory(chatKey, sequence),
        getFeedback: (msg_id) => getStoryFeedback({ story_id: chatKey, character_id: chatKey, msg_id }),
        getHistory: (cursor, size, language) => storyHistory(chatKey, cursor, size, language),
      }
    : {
        partner: 'character',
        send: (text, voice) => sendMessage(chatKey, text, voice.voiceFileKey, voice.durationSecs),
        sendAnother: () => sendAnotherMsg(chatKey),
        retell: (sequence) => retell(chatKey, sequence),
        edit: (sequence, content) =>
          editMessage({ character_id: chatKey, sequence, sender_type: 'character', content }),
        backtrack: (sequence) => backtrack(chatKey, sequence),
        getFeedback: (msg_id) => getMessageFeedback({ character_id: chatKey, msg_id }),
        getHistory: (cursor, size, language, withMedia) =>
          chatHistory(chatKey, cursor, size, language, withMedia),
      };
