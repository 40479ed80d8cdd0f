import { callsOf } from '#/chatdata/callsOf';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import type { Chat } from '#/chatdata/types';

/** Loads the likes and dislikes of the chat's newest reply, which the buttons beside it show. */
export async function loadFeedback(chat: Chat, sequence: number): Promise<void> {
  const flags = await callsOf(chat).getFeedback(sequence);
  if (!flags) return;
  const { like_text, like_voice, like_image, like_video, dislike, dislike_image } = flags;
  const feedback = { like_text, like_voice, like_image, like_video, dislike, dislike_image };
  getChatPreloadCache(chat.chatKey).getState().setLastMessageFeedback(feedback);
  getMsgCache(chat.chatKey).getState().setMessageFeedbackStatus(String(sequence), feedback);
}
