import { FINISHED_ACCOUNT, perUser, type ServiceUser } from '../accounts/users';
import { characters, findCharacter, findStory } from '../catalogue/catalogue';
import { maySee } from '../catalogue/made';
import type { Character, Story } from '../catalogue/types';
import { nowInSeconds } from '../clock';
import { invalid } from '../endpoint';
import { dressReply } from '../richtext/dressReply';
import { nameOf, roleIn } from '../roleCards/roleCards';
import { Conversation, type StoredMessage } from './Conversation';
import { mannerOf } from './chatSettings';
import { composeReply } from './composeReply';
import { writeIn } from './styles';

/** Everything between a user and one character or story: the open conversation and the saved ones. */
export class Chat {
  conversations: Conversation[];
  active: Conversation;
  isPinned = false;
  /** The character wrote first; false once the user has seen it. */
  isPushUnseen?: boolean;
  pinnedMemory = '';
  /** Taken out of the list of chats, with everything that was said. */
  isListed = false;
  /** What the partner called the user in the last reply. */
  private knownName?: string;

  constructor(
    readonly partner: Character | Story,
    readonly user: ServiceUser,
    readonly id = partner.id,
  ) {
    this.active = new Conversation('Default', true, [this.greeting()]);
    this.conversations = [this.active];
  }

  get name(): string {
    return 'name' in this.partner ? this.partner.name : this.partner.title;
  }

  get isStory(): boolean {
    return !('lines' in this.partner);
  }

  get side(): 'character' | 'story' {
    return this.isStory ? 'story' : 'character';
  }

  /** Of a character that is written in HTML: its chat has calls of its own. */
  get html(): Character['html'] {
    return 'lines' in this.partner ? this.partner.html : undefined;
  }

  /** Its conversations begin with the greeting as it reads now. */
  translateGreetings(): void {
    if (!this.partner.english) return;
    for (const { messages } of this.conversations) messages[0]!.content = this.greeting().content;
  }

  private greeting(): StoredMessage {
    if (this.html) return this.fromPartner(this.html.greeting, 0);
    const content = 'lines' in this.partner ? this.partner.greeting : this.partner.opening;
    return this.fromPartner(content, 1);
  }

  fromPartner(content: string, sequence: number, timestamp = nowInSeconds()): StoredMessage {
    return {
      sequence,
      sender_type: this.side,
      receiver_type: 'user',
      content,
      content_type: 'text',
      timestamp,
    };
  }

  fromUser(content: string, sequence: number, timestamp = nowInSeconds()): StoredMessage {
    return {
      sequence,
      sender_type: 'user',
      receiver_type: this.side,
      content,
      content_type: 'text',
      timestamp,
    };
  }

  /** What the partner says now, to a message or unasked; `version` tells retold replies apart. */
  compose(told?: string, version = ''): string {
    const said = this.active.said
      .filter((message) => message.sender_type !== 'user')
      .map((message) => message.content);
    const seed = [this.partner.id, this.active.newest?.sequence, told, version].join(' ');
    const name = told === undefined || this.isStory ? undefined : nameOf(this.user, this.partner.id);
    const isNews = said.length === 1 || name !== this.knownName;
    this.knownName = name ?? this.knownName;
    const reply = composeReply(this.partner, {
      told,
      said,
      seed,
      name: isNews ? name : undefined,
    });
    const written = writeIn(mannerOf(this.user, this.partner.id), reply);
    if (!this.html) return written;
    return dressReply(written, { characterId: this.partner.id, told, turn: said.length - (version ? 1 : 0) });
  }

  /** The open conversation remembers whom the user has played in it. */
  putAway(): void {
    this.active.role = roleIn(this.user, this.partner.id);
  }

  /** A new conversation with everything up to a message becomes the open one. */
  branch(sequence: number, name: string): Conversation {
    const kept = this.active.messages
      .filter((message) => message.sequence <= sequence)
      .map((message) => ({ ...message }));
    this.putAway();
    const media = this.active.media.filter((placed) => placed.sequence <= sequence);
    this.active = new Conversation(name, false, kept);
    this.active.media = media;
    this.conversations.push(this.active);
    return this.active;
  }
}

const chatsOfUser = perUser((user) => {
  const chats = new Map<string, Chat>();
  if (user.record.email === FINISHED_ACCOUNT) for (const chat of firstChats(user)) chats.set(chat.id, chat);
  return chats;
});

export const chatsOf = (user: ServiceUser): Chat[] => [...chatsOfUser(user).values()];

/** The chat with a character or story; its greeting is there before anything else is said. */
export function chatOf(user: ServiceUser, id: unknown): Chat {
  const chats = chatsOfUser(user);
  const known = chats.get(String(id));
  known?.translateGreetings();
  if (known) return known;
  const partner = findCharacter(String(id)) ?? findStory(String(id));
  if (!partner || !maySee(partner, user)) throw invalid('Character does not exist');
  const chat = new Chat(partner, user);
  chats.set(partner.id, chat);
  return chat;
}

export function forgetChat(user: ServiceUser, id: unknown): void {
  chatsOfUser(user).delete(String(id));
}

const HOUR = 3600;

interface Past {
  id: string;
  hoursAgo: number;
  said: string[];
}

/** The account that is set up already has a few chats behind it. */
const pasts: Past[] = [
  {
    id: '1801',
    hoursAgo: 0.2,
    said: [
      'I’d like to join the crew.',
      'Which book did the admiral steal?',
      'Will you read me the first page?',
    ],
  },
  {
    id: '1405',
    hoursAgo: 3,
    said: ['Good evening, Professor.', 'Is the tea safe?'],
  },
  {
    id: '2001',
    hoursAgo: 9,
    said: ['I offer my own map to Thessaly.', 'What did the road look like when you last saw it?'],
  },
  { id: '1201', hoursAgo: 26, said: ['Hello, Captain!', 'I vote for soup.'] },
  { id: '1102', hoursAgo: 75, said: ['Thanks for the stew.'] },
  { id: '1605', hoursAgo: 170, said: ['Mayor, I have a complaint about the trifle.'] },
];

function firstChats(user: ServiceUser): Chat[] {
  return pasts.flatMap(({ id, hoursAgo, said }, index) => {
    const partner = findCharacter(id) ?? findStory(id);
    if (!partner) return [];
    const chat = new Chat(partner, user);
    const { active } = chat;
    const end = nowInSeconds() - Math.round(hoursAgo * HOUR);
    active.messages[0]!.timestamp = end - said.length * 90;
    said.forEach((text, place) => {
      const time = end - (said.length - place) * 90 + 40;
      active.add(chat.fromUser(text, active.nextNumber(), time));
      active.add(chat.fromPartner(chat.compose(text), active.nextNumber(), time + 50));
    });
    chat.isListed = true;
    chat.isPinned = index === 1;
    if (index === 3) chat.isPushUnseen = true;
    return [chat];
  });
}

/** For tests: more chats than there are characters, one for each hour back from now. */
export function addManyChats(user: ServiceUser, count: number): void {
  for (let number = 0; number < count; number += 1) {
    const partner = characters[number % characters.length]!;
    // Whoever comes again has a number behind the id.
    const chat = new Chat(partner, user, `${partner.id}-${number}`);
    chat.active.messages[0]!.timestamp = nowInSeconds() - number * HOUR;
    chat.isListed = true;
    chatsOfUser(user).set(chat.id, chat);
  }
}

/** For tests: what was said in a chat until now, of any kind, a minute between two messages. */
export function addMessages(user: ServiceUser, id: unknown, messages: Partial<StoredMessage>[]): void {
  const chat = chatOf(user, id);
  chat.isListed = true;
  const start = nowInSeconds() - messages.length * 60;
  chat.active.messages[0]!.timestamp = start;
  for (const [index, message] of messages.entries()) {
    const number = chat.active.nextNumber();
    chat.active.add({ ...chat.fromPartner('', number, start + index * 60), ...message });
  }
}
