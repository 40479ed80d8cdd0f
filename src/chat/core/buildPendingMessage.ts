import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { lastConfirmed } from '#/chatdata/state/mergeMessages';
import type { ChatMessage, MessageParty, VoiceRecord } from '#/chatdata/types';
import { makeId } from '#/lib/makeId';
import { historyOf } from './chatHistoryPages';

export type PendingMessage = ChatMessage & { id: string };

/** A row at the end of a chat that stands for a message until the service has confirmed it. */
export function buildPendingMessage(
  chatKey: string,
  sender_type: MessageParty,
  receiver_type: MessageParty,
  content: string,
  { voiceFileKey, voiceFileUrl, durationSecs }: VoiceRecord = {},
): PendingMessage {
  const { messages, getLastSequenceNum } = getMsgCache(chatKey).getState();
  const { pages, load } = historyOf({ chatKey }).getState();
  return {
    id: makeId(),
    type: 'message',
    status: 'pending',
    sequence: String(getLastSequenceNum() + 1),
    sentAfter: pages && !load ? lastConfirmed(messages) : null,
    sender_type,
    receiver_type,
    content,
    content_type: voiceFileKey || voiceFileUrl ? 'voice' : 'text',
    audio_file_key: voiceFileKey,
    audio_file_url: voiceFileUrl,
    audio_duration_secs: durationSecs,
    timestamp: Math.floor(Date.now() / 1000),
  };
}
