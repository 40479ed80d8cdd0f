/*
 * Answers the calls around a running chat, from sending and streaming to retelling, cutting back,
 * feedback, search and suggestions. A user's message passes through begin, which checks it,
 * charges for the reply, stores the message and composes the answer, then hands back a Writing.
 * The plain calls wait and then call its finish, which stores the reply; the streamed ones send
 * the text in chunks first. What the calls share is the chat's active conversation, so each works
 * on what the earlier ones have stored there.
 */
import { perUser, type ServiceUser } from '../accounts/users';
import { dropGift } from '../campaigns/drops';
import { countReply } from '../catalogue/made';
import type { Conversation, StoredMessage } from '../chat/Conversation';
import { addManyChats, addMessages, type Chat, chatOf } from '../chat/chats';
import { suggestReplies } from '../chat/composeReply';
import { averageMessage, replyCost, usedMemory } from '../chat/memory';
import { pay } from '../chat/pay';
import { autoMediaTasks } from '../chatMedia/generation';
import { withMedia } from '../chatMedia/history';
import { nowInSeconds } from '../clock';
import {
  codes,
  type Endpoint,
  type Endpoints,
  EventStream,
  forUser,
  pause,
  Refusal,
  type UserCall,
} from '../endpoint';
import { bondOf, type Rise } from '../relationship/Bond';
import { addControls, userAt } from '../server/control';
import { settings } from '../settings';
import { recordingUrl } from '../voice/recognition';
import { invalid } from './catalogue';

/** Milliseconds that people wait for, at the pace of these replies. */
export const wait = (ms: number, signal: AbortSignal) => pause(ms / settings.pace, signal);

/**
 * Both times are divided by settings.pace in wait, so a pace of 2 turns this 900 into 450 ms.
 */
const THINKING_MS = 900;
const BETWEEN_CHUNKS_MS = 70;

/** Stories are named by an id of their own in most calls. */
export const chatIn = ({ body, user }: UserCall): Chat => chatOf(user, body.story_id ?? body.character_id);

/**
 * Throws for a number without a message, so callers can use the result without a check of their
 * own.
 */
export function knownMessage(conversation: Conversation, sequence: unknown): StoredMessage {
  const message = conversation.find(sequence);
  if (!message) throw invalid('Message does not exist');
  return message;
}

/**
 * Payment comes first: if pay throws, the reply is not counted for the partner.
 */
function payForReply(user: ServiceUser, chat: Chat, told?: string) {
  const bill = pay(chat, replyCost(user, chat, told), 'message');
  countReply(chat.partner.id, user);
  return bill;
}

/** A reply that is being written. */
export interface Writing {
  text: string;
  number: number;
  /** The user's message that it answers. */
  message?: StoredMessage;
  /** What it has done for the relationship, once it is stored. */
  rise: Rise;
  /** Stores it; a second time does nothing. */
  finish: () => StoredMessage;
}

/** Takes the user's message, or none for one more reply, and begins the answer. */
export function begin(
  call: UserCall,
  content?: string,
  compose = (chat: Chat) => chat.compose(content),
): Writing {
  const { user, body } = call;
  const chat = chatIn(call);
  const conversation = chat.active;
  // Undefined asks for one more reply and passes, while a text of nothing but whitespace is
  // refused. This check and the next stand before the payment, so a refused message costs nothing.
  if (content !== undefined && !content.trim()) throw invalid('Invalid content');
  if (content !== undefined && conversation.isRepeated(content, call.signal.aborted)) {
    throw new Refusal(codes.duplicateMessage, 'You have just sent this message. Please wait for the reply.');
  }
  // The two changes are kept for finish, which passes their sum to the bond.
  const { red_gem_change, blue_gem_change } = payForReply(user, chat, content);
  // This same object goes out in the Writing while still empty, and finish fills it in. Callers
  // must therefore spread it only after finish has run.
  const rise: Rise = {};

  let message: StoredMessage | undefined;
  // The message is stored before the answer is composed, so the chat already holds it when compose
  // runs, and the reply's number is drawn after it.
  if (content !== undefined) {
    const { audio_file_key, audio_duration_secs } = body;
    message = conversation.add({
      ...chat.fromUser(content, conversation.nextNumber()),
      ...(audio_file_key && {
        content_type: 'voice',
        audio_file_key,
        audio_file_url: recordingUrl(user, audio_file_key, call.origin),
        audio_duration_secs,
      }),
    });
    chat.isListed = true;
    user.record.has_ever_chatted = true;
  }
  // Remembered so that finish can tell whether the conversation was cut back while the reply was
  // being written.
  const before = conversation.newest;
  const text = compose(chat);
  const number = conversation.nextNumber();
  conversation.answering = content;
  let reply: StoredMessage | undefined;
  // The stored reply doubles as the mark that the work is done: a second call returns it before
  // the bond is counted or a gift dropped again. The frames generator relies on this, as it calls
  // finish before its last frame and once more in its finally block.
  const finish = () => {
    if (reply) return reply;
    reply = chat.fromPartner(text, number);
    conversation.answering = undefined;
    // Read now and not when the call began, because the listener may leave during the wait. For
    // one more reply there is no message, so abandoned becomes undefined.
    if (call.signal.aborted) conversation.abandoned = message;
    // The conversation may have been cut before what this answers.
    if (before && !conversation.messages.includes(before)) return reply;
    // Added before the bond and the gift are worked out, as both are given the conversation and
    // should find the reply in it.
    conversation.add(reply);
    Object.assign(rise, bondOf(chat).countReply(red_gem_change + blue_gem_change, conversation));
    const drop = dropGift(chat, conversation, call.origin);
    // Appended, since countReply may already have put special messages into rise.
    if (drop) rise.special_messages = [...(rise.special_messages ?? []), drop];
    return reply;
  };
  return { text, number, message, rise, finish };
}

/**
 * Answers in one piece. The content comes from a function because told reads it from the body,
 * while nothing gives undefined for one more reply.
 */
const send = (content: (call: UserCall) => string | undefined): Endpoint =>
  forUser(async (call) => {
    const { message, rise, finish } = begin(call, content(call));
    await wait(THINKING_MS * 2, call.signal);
    // The order inside this object matters: finish runs before the memory is measured and before
    // rise is spread, so both take the new reply into account.
    return {
      ...(message && { sequence: message.sequence }),
      reply: finish(),
      used_context_length: usedMemory(chatIn(call)),
      ...rise,
      ...autoMediaTasks(call.user, chatIn(call)),
    };
  });

/**
 * begin is handed over without being run, so that frames calls it inside its own try and a refusal
 * reaches the listener as an event.
 */
const stream = (content: (call: UserCall) => string | undefined): Endpoint =>
  forUser((call) => new EventStream(frames(call, () => begin(call, content(call)))));

const inWords = (text: string): string[] => text.match(/\s*\S+(\s+\S+)?/g) ?? [];

/** How a stream tells of a refusal. Any other error is thrown on. */
export function refusalFrame(error: unknown) {
  if (!(error instanceof Refusal)) throw error;
  // Lack of gems goes out as 402, the HTTP status for a required payment; other refusals keep
  // their own code.
  return {
    event: 'error',
    status_code: error.code === codes.notEnoughGems ? 402 : error.code,
    content: error.message,
  };
}

/**
 * Being a generator, it does nothing until the first frame is asked for, so even the payment waits
 * for that. A refusal from start gives a single error frame and ends the stream. Otherwise the
 * chunks come first, then a message_end frame with the whole text.
 */
export async function* frames(call: UserCall, start: () => Writing, cut = inWords): AsyncGenerator<unknown> {
  let writing: Writing;
  try {
    writing = start();
  } catch (error) {
    yield refusalFrame(error);
    return;
  }
  const { text, number, rise, finish } = writing;
  try {
    await wait(THINKING_MS, call.signal);
    for (const chunk of cut(text)) {
      yield { event: 'message', content: chunk };
      await wait(BETWEEN_CHUNKS_MS, call.signal);
    }
    // Must come before the last frame, because finish fills the rise that is spread into it.
    finish();
    yield {
      event: 'message_end',
      full_content: text,
      message_id: String(number),
      ...rise,
      ...autoMediaTasks(call.user, chatIn(call)),
    };
  } finally {
    // Also when the listener has gone: the reply is there when the chat is opened again.
    finish();
  }
}

/**
 * A missing content becomes an empty string, which begin refuses, and not undefined, which would
 * ask for one more reply.
 */
const told = ({ body }: UserCall) => String(body.content ?? '');
const nothing = () => undefined;

const history = forUser((call) => {
  const { sequence, size = 20, include_media } = call.body;
  const { active, html } = chatIn(call);
  // What was said in HTML is not in this history.
  const page = html ? [] : active.page(sequence, Number(size));
  // Callers that do not ask for media get copies without the two media lists.
  if (include_media) return withMedia(active, page, call.origin);
  return page.map(({ image_media_items, video_media_items, ...message }) => message);
});

/** Pays for a reply to be told again; gives it, and its new text. */
export function retelling({ user, body }: UserCall, chat: Chat) {
  const reply = knownMessage(chat.active, body.sequence);
  // Refuses the user's own messages, content other than text, and replies numbered 0 or below. It
  // runs before the payment, so a refusal is free.
  const isReply = reply.sender_type !== 'user' && reply.content_type === 'text' && reply.sequence > 0;
  if (!isReply) throw invalid('Only replies can be told again');
  payForReply(user, chat);
  // The last user message with a lower number is answered again: with user messages 3 and 5 and
  // reply 6, that is 5. If there is none, compose gets undefined, as it does for one more reply.
  const asked = chat.active.messages.findLast(
    ({ sequence, sender_type }) => sequence < reply.sequence && sender_type === 'user',
  );
  return { reply, text: chat.compose(asked?.content, reply.content) };
}

const retell = forUser(async (call) => {
  const chat = chatIn(call);
  const { reply, text } = retelling(call, chat);
  await wait(THINKING_MS * 2, call.signal);
  // Overwritten in place, so the reply keeps its sequence. Unlike finish, this neither counts
  // towards the bond nor drops a gift.
  Object.assign(reply, { content: text, timestamp: nowInSeconds() });
  return { reply, used_context_length: usedMemory(chat) };
});

const edit = forUser((call) => {
  const message = knownMessage(chatIn(call).active, call.body.sequence);
  // Only the text changes; the timestamp stays, whereas a retelling renews it.
  message.content = String(call.body.content ?? '');
  return { message: 'success' };
});

const backtrack = forUser((call) => {
  const { active: conversation } = chatIn(call);
  // Looking the message up first refuses an unknown number before anything is cut. A reply still
  // being written finds out about the cut in finish.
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
  // Both of these modes search by id; any other mode, or none, takes the root, whatever
  // conversation_id says.
  const isNamed = chat_mode === 'conversation' || chat_mode === 'rich';
  const found = conversations.find(({ id, isRoot }) => (isNamed ? id === conversation_id : isRoot));
  if (!found) throw invalid('Conversation does not exist');
  return found;
}

const FREE_SUGGESTIONS = 20;
const SUGGESTION_GEMS = 2;
/**
 * Counted per user, not per chat. Calls 1 to 20 see counts of 0 to 19 and are free; the 21st sees
 * 20 and costs 2 gems.
 */
const suggestionsOf = perUser(() => ({ count: 0 }));

/**
 * Story paths can share their handlers with the character paths because chatIn takes story_id
 * first and character_id otherwise.
 */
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
    // The total covers the whole conversation, while a page holds up to 20 hits above the cursor.
    // With 45 hits, three calls give 20, 20 and 5; the third ends on the last hit, so has_more
    // turns false.
    const hits = searchedConversation(call).said.filter(({ content }) =>
      content.toLowerCase().includes(query),
    );
    const items = hits.filter(({ sequence }) => sequence > after).slice(0, 20);
    // An empty page has no last item: has_more is then false and the cursor 0.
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
    // Paying comes before counting, so a failed payment does not use up a suggestion.
    if (suggestions.count >= FREE_SUGGESTIONS) pay(chat, SUGGESTION_GEMS, 'message');
    suggestions.count += 1;
    // Falls below zero once the free ones are spent. The caller is shown 0, but the seed takes the
    // raw number, so it still changes from call to call.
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
    // A text of exactly the limit passes. A missing one has become an empty string and clears the
    // memory.
    if (text.length > bondOf(chatIn(call)).pinLimit) throw invalid('The pinned memory is too long');
    chatIn(call).pinnedMemory = text;
  }),
  '/character_memory/pin_memory/limit': forUser((call) => ({
    pin_memory_limit: bondOf(chatIn(call)).pinLimit,
  })),

  '/memory_length/get': forUser(({ user, body }) => {
    // These calls name the chat in biz_id, which chatIn does not read.
    const chat = chatOf(user, body.biz_id);
    return { actual_memory_length: usedMemory(chat), average_token_per_msg: averageMessage(chat) };
  }),
};

addControls({
  complaints: ({ email, characterId }) => chatOf(userAt(email), characterId).active.complaints,
  many_chats: ({ email, count }) => addManyChats(userAt(email), count),
  messages: ({ email, characterId, messages }) => addMessages(userAt(email), characterId, messages),
});
