/** The service sends numbers as numbers or as texts. */
type Numeric = number | string;

export interface MiniPhoneMessage {
  /** From 1. A message that waits for the service has its local id here. */
  sequence?: Numeric;
  sender_type: 'user' | 'character';
  content?: string;
  /** "text", or "voice" or "audio". */
  content_type?: string;
  audio_url?: string;
  audio_file_url?: string;
  audio_duration?: Numeric;
  audio_duration_secs?: Numeric;
  /** The place in the conversation, from 0, and how long that was when the message was served. */
  index?: Numeric;
  total?: Numeric;
  /** Unix seconds or milliseconds, or a date. */
  timestamp?: Numeric;

  localId?: string;
  localStatus?: 'sending' | 'failed';
  /** Its recording is being turned into text. */
  localPendingStage?: 'asr';
  localAudioFileKey?: string;
  /** The newest sequence that was known when it was sent. */
  localSentAfter?: number;
}

export interface MiniPhoneSendRequest {
  character_id: string;
  conversation_id: string;
  content: string;
  content_type: 'text' | 'voice';
  audio_file_key?: string;
  audio_duration_secs?: number;
}

export type MiniPhoneDisplayItem = { key: string } & (
  | { type: 'time'; label: string }
  | { type: 'message'; message: MiniPhoneMessage }
  | { type: 'loading' }
);
