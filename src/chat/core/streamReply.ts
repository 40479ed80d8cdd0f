import { sendBody } from '#/chatdata/chatApi';
import type { ChatReply, StreamEvent, VoiceRecord } from '#/chatdata/types';
import { ReplyReveal } from './ReplyReveal';
import { CHAT_REPLY_MSG_STREAM_URL, CHAT_SEND_MSG_STREAM_URL, ReplyStream } from './ReplyStream';
import { StreamRefusal } from './reportFailure';

/**
 * Asks a character for a reply, to a message or just one more, and shows it in the chat's bubble while it comes.
 * Done when the bubble shows all of it. When the signal ends, so does the stream, and no more is shown of a reply
 * that is complete.
 */
export async function streamReply(
  chatKey: string,
  signal: AbortSignal,
  text?: string,
  voice: VoiceRecord = {},
): Promise<ChatReply> {
  const request =
    text === undefined
      ? { url: CHAT_REPLY_MSG_STREAM_URL, body: { character_id: chatKey, edit_reply: null } }
      : {
          url: CHAT_SEND_MSG_STREAM_URL,
          body: sendBody(chatKey, text, voice.voiceFileKey, voice.durationSecs),
        };
  const stream = new ReplyStream();
  const reveal = new ReplyReveal(chatKey);
  const end = await new Promise<StreamEvent>((resolve, reject) => {
    const breakOff = (why: string | Error) => {
      stream.stop();
      reveal.stop();
      reject(typeof why === 'string' ? new Error(why) : why);
    };
    if (signal.aborted) return breakOff('The chat was closed');
    signal.addEventListener('abort', () => breakOff('The chat was closed'));
    stream
      .start({
        ...request,
        enableInternalState: false,
        onMessageChunk: (chunk) => reveal.add(chunk),
        onMessageEnd: (whole, event) => {
          reveal.end(whole || event.content || '');
          resolve(event);
        },
        onBusinessError: (code) => breakOff(new StreamRefusal(code)),
        onNetworkError: () => breakOff('The connection broke off'),
      })
      .catch(reject);
  });
  await reveal.done;
  const { special_messages, relationship_level_up_result, auto_img_task_id, auto_video_task_id } = end;
  return {
    special_messages,
    relationship_level_up_result,
    auto_img_task_id,
    auto_video_task_id,
    reply: {
      sequence: end.message_id === undefined ? undefined : String(end.message_id),
      sender_type: 'character',
      receiver_type: 'user',
      content: reveal.text,
      content_type: 'text',
      timestamp: Math.floor(Date.now() / 1000),
    },
  };
}
