import { perUser, type ServiceUser } from '../accounts/users';
import { dropGift } from '../campaigns/drops';
import { countReply } from '../catalogue/made';
import { autoMediaTasks } from '../chatMedia/generation';
import { codes, invalid, pause, Refusal, type UserCall } from '../endpoint';
import { bondOf, type Rise } from '../relationship/Bond';
import { addControls, userAt } from '../server/control';
import { settings } from '../settings';
import { recordingUrl } from '../voice/recognition';
import type { Conversation, StoredMessage } from './Conversation';
import { type Chat, chatOf } from './chats';
import { replyCost } from './memory';
import { pay } from './pay';

/** Milliseconds that people wait for, at the pace of these replies. */
export const wait = (ms: number, signal?: AbortSignal) => pause(ms / settings.pace, signal);

export const THINKING_MS = 900;
const MS_A_PIECE = 70;
const LETTERS_A_PIECE = 10;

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

/** What is said, and how fast. */
interface Wording {
  text: string;
  /** Until the first piece, or until all of a reply that comes in one. */
  thinkingMs: number;
  msAPiece: number;
}

const orderOf = perUser<{ next?: Partial<Wording> }>(() => ({}));

/** What the partner says next, unless a test has ordered something else. */
function word(user: ServiceUser, text: string): Wording {
  const order = orderOf(user);
  const { next } = order;
  order.next = undefined;
  return { text, thinkingMs: THINKING_MS / settings.pace, msAPiece: MS_A_PIECE / settings.pace, ...next };
}

/** A reply that is being written. */
export interface Writing extends Wording {
  number: number;
  /** The user's message that it answers. */
  message?: StoredMessage;
  /** What it has done for the relationship, once it is stored. */
  rise: Rise;
  /** Stores it. */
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
  const wording = word(user, compose(chat));
  const number = conversation.nextNumber();
  conversation.answering = content;
  const finish = () => {
    const reply = chat.fromPartner(wording.text, number);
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
  return { ...wording, number, message, rise, finish };
}

const inWords = (text: string): string[] => text.match(/\s*\S+(\s+\S+)?/g) ?? [];

/** A reply piece by piece. It is stored in the end, also when its listener goes: that makes nobody write faster. */
export async function* pieces(
  { text, thinkingMs, msAPiece, finish }: Writing,
  signal: AbortSignal,
  cut = inWords,
): AsyncGenerator<string> {
  let isTold = false;
  try {
    await pause(thinkingMs, signal);
    for (const piece of cut(text)) {
      yield piece;
      await pause(msAPiece, signal);
    }
    isTold = true;
    finish();
  } finally {
    if (!isTold) void pause(thinkingMs + (text.length / LETTERS_A_PIECE) * msAPiece).then(finish);
  }
}

/** How a stream tells of a refusal. Any other error is thrown on. */
export function refusalFrame(error: unknown) {
  if (!(error instanceof Refusal)) throw error;
  return {
    event: 'error',
    status_code: error.code === codes.notEnoughGems ? 402 : error.code,
    content: error.message,
  };
}

export async function* frames(
  call: UserCall,
  start: () => Writing,
  cut?: typeof inWords,
): AsyncGenerator<unknown> {
  let writing: Writing;
  try {
    writing = start();
  } catch (error) {
    yield refusalFrame(error);
    return;
  }
  for await (const content of pieces(writing, call.signal, cut)) yield { event: 'message', content };
  yield {
    event: 'message_end',
    full_content: writing.text,
    message_id: String(writing.number),
    ...writing.rise,
    ...autoMediaTasks(call.user, chatIn(call)),
  };
}

/** Pays for a reply to be told again; gives it, and its new wording. */
export function retelling({ user, body }: UserCall, chat: Chat) {
  const reply = knownMessage(chat.active, body.sequence);
  const isReply = reply.sender_type !== 'user' && reply.content_type === 'text' && reply.sequence > 0;
  if (!isReply) throw invalid('Only replies can be told again');
  payForReply(user, chat);
  const asked = chat.active.messages.findLast(
    ({ sequence, sender_type }) => sequence < reply.sequence && sender_type === 'user',
  );
  return { reply, ...word(user, chat.compose(asked?.content, reply.content)) };
}

addControls({
  next_reply({ email, lines, ...wording }) {
    if (lines) wording.text = Array.from({ length: lines }, (_, index) => `Line ${index + 1}.`).join('\n\n');
    orderOf(userAt(email)).next = wording;
  },
});
