import { shallow } from 'zustand/vanilla/shallow';
import { callsOf } from '#/chatdata/callsOf';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { isSaid } from '#/chatdata/state/messageKinds';
import type { Chat } from '#/chatdata/types';

/** Loads the likes and dislikes of the chat's newest reply, which the buttons beside it show. */
export async function loadFeedback(chat: Chat, sequence: number): Promise<void> {
  const profile = getChatPreloadCache(chat.chatKey);
  const rows = getMsgCache(chat.chatKey);
  const standing = () => {
    const { messages, messageIds } = rows.getState();
    return [profile.getState().lastMessageFeedback, messageIds.find((id) => isSaid(messages[id]!))];
  };
  const before = standing();
  const flags = await callsOf(chat).getFeedback(sequence);
  // A rating that was given meanwhile is newer than this answer, and a newer message has none yet.
  if (!flags || !shallow(before, standing())) return;
  const { like_text, like_voice, like_image, like_video, dislike, dislike_image } = flags;
  const feedback = { like_text, like_voice, like_image, like_video, dislike, dislike_image };
  profile.getState().setLastMessageFeedback(feedback);
  rows.getState().setMessageFeedbackStatus(String(sequence), feedback);
}
