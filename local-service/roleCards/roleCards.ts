import { perUser, type ServiceUser } from '../accounts/users';
import { addPortrait } from '../create/portraits';
import { invalid } from '../endpoint';
import { addSample } from '../samples';

interface Persona {
  nickname: string;
  gender: string;
  age: number;
  user_like: string;
  user_dislike: string;
  describe: string;
  label: string;
  role_pic: string;
}

export interface ProfileCard extends Persona {
  profile_card_id: string;
  make_default: boolean;
  /** Goes up with every change, so that copies in chats know when they are out of date. */
  version: number;
}

/** What a character knows of the user: a copy of a profile card, or one written for that chat alone. */
export interface ChatCopy extends Persona {
  profile_card_id: string;
  version: number;
}

class RoleCards {
  private created = 0;
  /** The newest first. */
  cards: ProfileCard[] = [];
  readonly copies = new Map<string, ChatCopy>();

  lookUp(id: unknown): ProfileCard | undefined {
    return this.cards.find((card) => card.profile_card_id === id);
  }

  find(id: unknown): ProfileCard {
    const card = this.lookUp(id);
    if (!card) throw invalid('Role card does not exist');
    return card;
  }

  /** Changes the card with this id; without an id makes a new one. The first card is the default. */
  save(persona: Persona, id?: string): ProfileCard {
    if (id) {
      const card = this.find(id);
      return Object.assign(card, persona, { version: card.version + 1 });
    }
    this.created += 1;
    const card = {
      ...persona,
      profile_card_id: String(this.created),
      make_default: this.cards.length === 0,
      version: 1,
    };
    this.cards.unshift(card);
    return card;
  }

  makeDefault(id: unknown, isDefault: boolean): void {
    const card = this.find(id);
    if (isDefault) for (const other of this.cards) other.make_default = false;
    card.make_default = isDefault;
  }

  /** Whom the user plays in a chat. Until that has a copy of its own, the default card is in use. */
  inUse(chat: string): ChatCopy | undefined {
    return this.copies.get(chat) ?? this.cards.find((card) => card.make_default);
  }

  copy(chat: string, card: ProfileCard): ChatCopy {
    const { make_default, ...values } = card;
    this.copies.set(chat, values);
    return values;
  }
}

export const roleCardsOf = perUser(() => new RoleCards());

export const profileCardsOf = (user: ServiceUser): readonly Persona[] => roleCardsOf(user).cards;

export const hasRoleCardWithPicture = (user: ServiceUser): boolean =>
  profileCardsOf(user).some((card) => card.role_pic);

/** Whom the user plays in a chat, if anybody. */
export function roleIn(user: ServiceUser, chat: string): Persona | undefined {
  const role = roleCardsOf(user).inUse(chat);
  return role && { ...role };
}

/** What the character or story calls the user, if it was ever told. */
export const nameOf = (user: ServiceUser, chat: string): string | undefined => roleIn(user, chat)?.nickname;

export const hasRolePicture = (user: ServiceUser, chat: string): boolean => !!roleIn(user, chat)?.role_pic;

/** For samples: a card with a picture, written for one chat alone. */
export function giveRoleCard(user: ServiceUser, chat: string, role_pic: string): void {
  const persona = personaOf({ nickname: nameOf(user, chat) ?? user.record.nickname, age: 28, role_pic });
  roleCardsOf(user).copies.set(chat, { ...persona, profile_card_id: '', version: 0 });
}

const longest = {
  nickname: 50,
  user_like: 100,
  user_dislike: 100,
  describe: 10_000,
  label: 50,
  role_pic: 2000,
} as const;

// biome-ignore lint/suspicious/noExplicitAny: a body as it was sent
export function personaOf(body: any): Persona {
  const texts = Object.fromEntries(
    Object.entries(longest).map(([field, length]) => {
      const text = body[field] ?? '';
      if (typeof text !== 'string' || text.length > length) throw invalid(`Invalid ${field}`);
      return [field, text];
    }),
  ) as Record<keyof typeof longest, string>;
  if (!texts.nickname.trim()) throw invalid('Invalid nickname');
  if (!['male', 'female', 'other', ''].includes(body.gender ?? '')) throw invalid('Invalid gender');
  const age = Number(body.age);
  if (!Number.isInteger(age) || age < 18 || age > 127) throw invalid('Invalid age');
  return { ...texts, gender: body.gender ?? '', age };
}

addSample((demo) => {
  const { face } = addPortrait(demo.id, 'a woman with red hair', 2);
  const personas = [
    { nickname: 'Robin', gender: 'other', age: 27, user_like: 'Rain, maps, second breakfasts' },
    { nickname: 'Captain Ash', gender: 'male', age: 41, label: 'Rival', user_dislike: 'Losing at cards' },
    { nickname: 'Wren', gender: 'female', age: 24, label: 'Apprentice', role_pic: face },
  ];
  for (const persona of personas) roleCardsOf(demo).save(personaOf(persona));
});
