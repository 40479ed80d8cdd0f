import { perUser } from '../accounts/users';
import { autoMediaTasks } from '../chatMedia/generation';
import { withMedia } from '../chatMedia/history';
import { nowInSeconds } from '../clock';
import {
  type Endpoint,
  type Endpoints,
  EventStream,
  forUser,
  invalid,
  pause,
  type UserCall,
} from '../endpoint';
import { bondOf } from '../relationship/Bond';
import { addControls, userAt } from '../server/control';
import type { Conversation } from './Conversation';
import { addManyChats, addMessages, chatOf } from './chats';
import { suggestReplies } from './composeReply';
import { averageMessage, usedMemory } from './memory';
import { pay } from './pay';
import { begin, chatIn, frames, knownMessage, retelling, THINKING_MS, wait } from './writing';

const send = (content: (call: UserCall) => string | undefined): Endpoint =>
  forUser(async (call) => {
    const { message, rise, thinkingMs, finish } = begin(call, content(call));
    await pause(thinkingMs);
    return {
      ...(message && { sequence: message.sequence }),
      reply: finish(),
      used_context_length: usedMemory(chatIn(call)),
      ...rise,
      ...autoMediaTasks(call.user, chatIn(call)),
    };
  });

const stream = (content: (call: UserCall) => string | undefined): Endpoint =>
  forUser((call) => new EventStream(frames(call, () => begin(call, content(call)))));

const told = ({ body }: UserCall) => String(body.content ?? '');
const nothing = () => undefined;

const history = forUser((call) => {
  const { sequence, size = 20, include_media } = call.body;
  const { active, html } = chatIn(call);
  // What was said in HTML is not in this history.
  const page = html ? [] : active.page(sequence, Number(size));
  if (include_media) return withMedia(active, page, call.origin);
  return page.map(({ image_media_items, video_media_items, ...message }) => message);
});

const retell = forUser(async (call) => {
  const chat = chatIn(call);
  const { reply, text, thinkingMs } = retelling(call, chat);
  await pause(thinkingMs);
  Object.assign(reply, { content: text, timestamp: nowInSeconds() });
  return { reply, used_context_length: usedMemory(chat) };
});

const edit = forUser((call) => {
  const message = knownMessage(chatIn(call).active, call.body.sequence);
  message.content = String(call.body.content ?? '');
  return { message: 'success' };
});

const backtrack = forUser((call) => {
  const { active: conversation } = chatIn(call);
  conversation.cutAfter(knownMessage(conversation, call.body.sequence).sequence);
});

const feedbackStatus = forUser((call) => chatIn(call).active.feedbackOf(call.body.msg_id));

const feedback = forUser((call) => {
  const { msg_id, feedback_type, status, feedback_options: reasons, feedback_other: details } = call.body;
  const { active } = chatIn(call);
  active.setFeedback(msg_id, feedback_type, !!status);
  if (reasons) active.complaints.push({ sequence: msg_id, reasons, details });
});

/** The main line, unless the call names another conversation. */
function searchedConversation(call: UserCall): Conversation {
  const { chat_mode, conversation_id } = call.body;
  const { conversations } = chatIn(call);
  const isNamed = chat_mode === 'conversation' || chat_mode === 'rich';
  const found = conversations.find(({ id, isRoot }) => (isNamed ? id === conversation_id : isRoot));
  if (!found) throw invalid('Conversation does not exist');
  return found;
}

const FREE_SUGGESTIONS = 20;
const SUGGESTION_GEMS = 2;
const suggestionsOf = perUser(() => ({ count: 0 }));

export const chatEndpoints: Endpoints = {
  '/chat/history': history,
  '/chat/story/history': history,
  '/chat/send_msg': send(told),
  '/chat/story/send_msg': send(told),
  '/chat/reply_msg': send(nothing),
  '/chat/story/reply_msg': send(nothing),
  '/chat/send_msg_stream': stream(told),
  '/chat/reply_msg_stream': stream(nothing),
  '/chat/retell': retell,
  '/chat/story/retell': retell,
  '/chat/edit_reply': edit,
  '/chat/story/edit_reply': edit,
  '/chat/backtrack': backtrack,
  '/chat/story/backtrack': backtrack,
  '/message/feedback_status': feedbackStatus,
  '/message/story/feedback_status': feedbackStatus,
  '/message/feedback': feedback,
  '/message/story/feedback': feedback,

  '/chat/search_history': forUser((call) => {
    const query = String(call.body.query ?? '').toLowerCase();
    const after = Number(call.body.last_sequence ?? 0);
    const hits = searchedConversation(call).said.filter(({ content }) =>
      content.toLowerCase().includes(query),
    );
    const items = hits.filter(({ sequence }) => sequence > after).slice(0, 20);
    const next = items.at(-1)?.sequence;
    return {
      items: items.map(({ sequence, sender_type, content, timestamp }) => ({
        sequence: String(sequence),
        sender_type,
        content,
        timestamp,
      })),
      total: hits.length,
      has_more: next !== undefined && next !== hits.at(-1)?.sequence,
      next_cursor: next ?? 0,
    };
  }),

  '/chat/gen_inspiration': forUser(async (call) => {
    const { user, body, signal } = call;
    const chat = chatIn(call);
    const suggestions = suggestionsOf(user);
    if (suggestions.count >= FREE_SUGGESTIONS) pay(chat, SUGGESTION_GEMS, 'message');
    suggestions.count += 1;
    const left = FREE_SUGGESTIONS - suggestions.count;
    await wait(THINKING_MS, signal);
    const seed = `${body.character_id} ${chat.active.newest?.sequence} ${left}`;
    return {
      Inspirations: suggestReplies(Number(body.size ?? 2), seed),
      is_infinite: false,
      remaining_inspiration_count: Math.max(0, left),
    };
  }),

  '/chat/share': forUser(() => null),

  '/character_memory/get_pin_memory': forUser((call) => ({
    pin_memory_content: chatIn(call).pinnedMemory,
  })),
  '/character_memory/update_pin_memory': forUser((call) => {
    const text = String(call.body.pin_memory_content ?? '');
    if (text.length > bondOf(chatIn(call)).pinLimit) throw invalid('The pinned memory is too long');
    chatIn(call).pinnedMemory = text;
  }),
  '/character_memory/pin_memory/limit': forUser((call) => ({
    pin_memory_limit: bondOf(chatIn(call)).pinLimit,
  })),

  '/memory_length/get': forUser(({ user, body }) => {
    const chat = chatOf(user, body.biz_id);
    return { actual_memory_length: usedMemory(chat), average_token_per_msg: averageMessage(chat) };
  }),
};

addControls({
  complaints: ({ email, characterId }) => chatOf(userAt(email), characterId).active.complaints,
  many_chats: ({ email, count }) => addManyChats(userAt(email), count),
  messages: ({ email, characterId, messages }) => addMessages(userAt(email), characterId, messages),
});
