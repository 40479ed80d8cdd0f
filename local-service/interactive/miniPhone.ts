import { randomUUID } from 'node:crypto';
import { perUser, type ServiceUser } from '../accounts/users';
import { type Chat, chatOf } from '../chat/chats';
import { composeReply } from '../chat/composeReply';
import { pay } from '../chat/pay';
import { wait } from '../chat/writing';
import { nowInSeconds } from '../clock';
import { type Endpoints, forUser, invalid, page, type UserCall } from '../endpoint';
import { addControls, userAt } from '../server/control';
import { recordingUrl } from '../voice/recognition';
import { spokenIn } from './composeRound';

const MESSAGE_GEMS = 3;
const THINKING_MS = 700;

interface Text {
  sequence: number;
  sender_type: 'user' | 'character';
  content: string;
  content_type: string;
  /** Unix seconds. */
  timestamp: number;
  audio_file_key?: string;
  audio_duration_secs?: number;
}

/** What a user and a character have texted, apart from their chat. */
export class Phone {
  readonly id = randomUUID();
  readonly texts: Text[] = [];
  isPinned = false;

  constructor(readonly chat: Chat) {}

  add(sender_type: Text['sender_type'], content: string, more?: Partial<Text>): Text {
    const sequence = this.texts.length + 1;
    const text = { sequence, sender_type, content, content_type: 'text', timestamp: nowInSeconds(), ...more };
    this.texts.push(text);
    return text;
  }

  /** One to three short messages, to a message or unasked. */
  write(told?: string): Text[] {
    const said = this.texts.map(({ content }) => `"${content}"`);
    const reply = composeReply(this.chat.partner, {
      told,
      said,
      seed: `${this.chat.id} ${said.length} ${told}`,
    });
    const lines = spokenIn(reply);
    return (lines.length > 0 ? lines : ['Hm.']).slice(0, 3).map((line) => this.add('character', line));
  }

  serve(texts: Text[], origin: string) {
    const messages = texts.map((text) => ({
      ...text,
      timestamp: String(text.timestamp),
      index: text.sequence - 1,
      total: this.texts.length,
      audio_url: text.audio_file_key && recordingUrl(this.chat.user, text.audio_file_key, origin),
    }));
    return { messages };
  }
}

/** By the id of the character. */
export const phonesOf = perUser(() => new Map<string, Phone>());

export function phoneOf(user: ServiceUser, characterId: unknown): Phone {
  const chat = chatOf(user, characterId);
  if (chat.isStory) throw invalid('Character does not exist');
  const phone = phonesOf(user).get(chat.id) ?? new Phone(chat);
  phonesOf(user).set(chat.id, phone);
  return phone;
}

function phoneIn({ user, body }: UserCall): Phone {
  const phone = phoneOf(user, body.character_id);
  if (phone.id !== body.conversation_id) throw invalid('Conversation does not exist');
  return phone;
}

export const miniPhoneEndpoints: Endpoints = {
  '/mini_phone/enter': forUser(({ user, body }) => {
    const { id, texts } = phoneOf(user, body.character_id);
    return { conversation_id: id, is_first_enter: texts.length === 0 };
  }),
  '/mini_phone/greeting': forUser((call) => {
    const phone = phoneIn(call);
    if (phone.texts.length > 0) throw invalid('The greeting has been given');
    return phone.serve(
      [phone.add('character', 'So this is your number.'), ...phone.write().slice(0, 2)],
      call.origin,
    );
  }),
  '/mini_phone/history': forUser((call) => {
    const phone = phoneIn(call);
    return phone.serve(page([...phone.texts].reverse(), call.body.page, call.body.size), call.origin);
  }),
  '/mini_phone/send_msg': forUser(async (call) => {
    const phone = phoneIn(call);
    const { content_type, audio_file_key, audio_duration_secs } = call.body;
    const content = String(call.body.content ?? '').trim();
    if (!content) throw invalid('Invalid content');
    pay(phone.chat, MESSAGE_GEMS, 'inboxMessage');
    const sent = phone.add(
      'user',
      content,
      content_type === 'voice' ? { content_type, audio_file_key, audio_duration_secs } : {},
    );
    // The character answers, also when nobody listens any more.
    await wait(THINKING_MS);
    return phone.serve([sent, ...phone.write(content)], call.origin);
  }),
  '/mini_phone/mark_read': forUser((call) => void phoneIn(call)),
};

addControls({
  /** "Text 1" and so on, by turns, with a pause after every tenth. */
  mini_phone({ email, characterId, count }) {
    const phone = phoneOf(userAt(email), characterId);
    for (let number = 1; number <= count; number += 1) {
      const timestamp = nowInSeconds() - Math.floor((count - number) / 10) * 600;
      phone.add(number % 2 ? 'character' : 'user', `Text ${number}`, { timestamp });
    }
  },
});
