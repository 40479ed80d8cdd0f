import type { ChatModel } from '#/net/types';
import type { MemoryLengthMode } from '#/stores/chatModes';

/** The settings of a story's chat. */
export interface StoryChatSettingRecord {
  text_model_id?: string;
  chat_models?: ChatModel[];
  /** Tokens. */
  context_length: number;
  temperature: number;
  conversation_style?: number;
}

/** The settings of a character's chat. */
export interface ChatSettingRecord extends StoryChatSettingRecord {
  context_length_mode?: MemoryLengthMode;
  character_context_length?: number;
  /** Words. */
  message_length: number;
  auto_msg_length: boolean;
  old_user?: boolean;
  conversation_style: number;
  /** The range that the longest reply may be chosen from, in words. */
  reply_length_benefits: { min_len: number; max_len: number };
}

/** What is saved of a story's chat. */
export interface ModelChoice {
  text_model_id: string;
  temperature: number;
  /** Tokens. */
  context_length: number;
}

/** What is saved of a character's chat. */
export interface ChatSettingChoice extends ModelChoice {
  conversation_style: number;
  message_length: number;
  auto_msg_length: boolean;
  context_length_mode: MemoryLengthMode;
}

export interface ConversationStyleEntry {
  id: number;
  name: string;
  /** May hold "{{char}}" and "{{user}}". */
  intro: string;
}

/** In tokens. */
export interface UsedMemoryInfo {
  actual_memory_length: number;
  average_token_per_msg: number;
}
