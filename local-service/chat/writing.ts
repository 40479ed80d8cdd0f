import type { ServiceUser } from '../accounts/users';
import { dropGift } from '../campaigns/drops';
import { countReply } from '../catalogue/made';
import { autoMediaTasks } from '../chatMedia/generation';
import { codes, invalid, pause, Refusal, type UserCall } from '../endpoint';
import { bondOf, type Rise } from '../relationship/Bond';
import { settings } from '../settings';
import { recordingUrl } from '../voice/recognition';
import type { Conversation, StoredMessage } from './Conversation';
import { type Chat, chatOf } from './chats';
import { replyCost } from './memory';
import { pay } from './pay';

/** Milliseconds that people wait for, at the pace of these replies. */
export const wait = (ms: number, signal?: AbortSignal) => pause(ms / settings.pace, signal);

export const THINKING_MS = 900;
const BETWEEN_CHUNKS_MS = 70;
const MS_A_LETTER = 7;

/** Stories are named by an id of their own in most calls. */
export const chatIn = ({ body, user }: UserCall): Chat => chatOf(user, body.story_id ?? body.character_id);

export function knownMessage(conversation: Conversation, sequence: unknown): StoredMessage {
  const message = conversation.find(sequence);
  if (!message) throw invalid('Message does not exist');
  return message;
}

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
  if (content !== undefined && !content.trim()) throw invalid('Invalid content');
  if (content !== undefined && conversation.isRepeated(content, call.signal.aborted)) {
    throw new Refusal(codes.duplicateMessage, 'You have just sent this message. Please wait for the reply.');
  }
  const { red_gem_change, blue_gem_change } = payForReply(user, chat, content);
  const rise: Rise = {};

  let message: StoredMessage | undefined;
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
  const before = conversation.newest;
  const text = compose(chat);
  const number = conversation.nextNumber();
  conversation.answering = content;
  let reply: StoredMessage | undefined;
  const finish = () => {
    if (reply) return reply;
    reply = chat.fromPartner(text, number);
    conversation.answering = undefined;
    if (call.signal.aborted) conversation.abandoned = message;
    // The conversation may have been cut before what this answers.
    if (before && !conversation.messages.includes(before)) return reply;
    conversation.add(reply);
    Object.assign(rise, bondOf(chat).countReply(red_gem_change + blue_gem_change, conversation));
    const drop = dropGift(chat, conversation, call.origin);
    if (drop) rise.special_messages = [...(rise.special_messages ?? []), drop];
    return reply;
  };
  return { text, number, message, rise, finish };
}

/** Stores a reply whose listener may have gone: that makes nobody write faster. */
export const writeOn = ({ text, finish }: Writing): void =>
  void wait(THINKING_MS + text.length * MS_A_LETTER).then(finish);

const inWords = (text: string): string[] => text.match(/\s*\S+(\s+\S+)?/g) ?? [];

/** How a stream tells of a refusal. Any other error is thrown on. */
export function refusalFrame(error: unknown) {
  if (!(error instanceof Refusal)) throw error;
  return {
    event: 'error',
    status_code: error.code === codes.notEnoughGems ? 402 : error.code,
    content: error.message,
  };
}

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
    finish();
    yield {
      event: 'message_end',
      full_content: text,
      message_id: String(number),
      ...rise,
      ...autoMediaTasks(call.user, chatIn(call)),
    };
  } finally {
    writeOn(writing);
  }
}

/** Pays for a reply to be told again; gives it, and its new text. */
export function retelling({ user, body }: UserCall, chat: Chat) {
  const reply = knownMessage(chat.active, body.sequence);
  const isReply = reply.sender_type !== 'user' && reply.content_type === 'text' && reply.sequence > 0;
  if (!isReply) throw invalid('Only replies can be told again');
  payForReply(user, chat);
  const asked = chat.active.messages.findLast(
    ({ sequence, sender_type }) => sequence < reply.sequence && sender_type === 'user',
  );
  return { reply, text: chat.compose(asked?.content, reply.content) };
}
