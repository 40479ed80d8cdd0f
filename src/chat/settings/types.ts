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
