import { randomUUID } from 'node:crypto';
import type { Character } from '../catalogue/types';
import type { Conversation, StoredMessage } from '../chat/Conversation';
import { type Chat, chatOf } from '../chat/chats';
import { nowInSeconds } from '../clock';
import { todayOf } from '../days';
import type { UserCall } from '../endpoint';
import { invalid } from '../endpoint';
import { giveGems } from '../gems';
import { boxesAt, LAST_LEVEL, levelAt, needsClaim, type Prize, prizeInBox, timeline } from './levels';

const EXP_OF_A_FREE_REPLY = 10;
const PIN_LIMIT = 2000;
const PIN_RAISE = 500;

/** Each conversation has one, and a reset gives it another. */
interface Instance {
  id: string;
  exp: number;
}

export interface Reward extends Prize {
  instanceId: string;
  /** Unix seconds. */
  earnedAt: number;
  /** Read, or claimed. */
  isTaken: boolean;
  /** How often its content was asked for. */
  asks: number;
  feedback: number;
}

/** What goes with a reply or a gift. */
export interface Rise {
  relationship_level_up_result?: {
    level_changed: boolean;
    new_sub_level: number;
    unlocked_reward_codes?: string[];
  };
  special_messages?: StoredMessage[];
}

/** All that has grown between a user and a character. Levels come and go; rewards stay, and are given once. */
export class Bond {
  private readonly instances = new WeakMap<Conversation, Instance>();
  readonly rewards = new Map<string, Reward>();
  /** By the number of the user's day: how many replies it had. */
  readonly days = new Map<number, number>();
  /** By date: what the user wrote, and what the character did. */
  readonly ownDiary = new Map<string, string>();
  readonly theirDiary = new Map<string, { content: string; readAt: number }>();
  isSwitchedOn = true;
  /** No content of a reward can be made. */
  failsContent = false;

  constructor(readonly chat: Chat) {}

  /** Of a bond that came through `bondIn`: stories only count their days. */
  get character(): Character {
    return this.chat.partner as Character;
  }

  get isOn(): boolean {
    const { chat } = this;
    return this.isSwitchedOn && !chat.partner.cast && !!chat.user.record.relationship_switch;
  }

  get instance(): Instance {
    return this.instanceOf(this.chat.active);
  }

  get level(): number {
    return levelAt(this.instance.exp);
  }

  /** Today need not have had its chat yet. */
  get streak(): number {
    const today = todayOf(this.chat.user);
    const last = this.days.has(today) ? today : today - 1;
    let days = 0;
    while (this.days.has(last - days)) days += 1;
    return days;
  }

  get pinLimit(): number {
    return PIN_LIMIT + PIN_RAISE * this.claimed('pin_memory');
  }

  claimed(kind: Prize['kind']): number {
    return [...this.rewards.values()].filter((reward) => reward.kind === kind && reward.isTaken).length;
  }

  reset(): void {
    this.instances.delete(this.chat.active);
  }

  /** A reply that cost so many gems stands in a conversation; its cards follow it there. */
  countReply(gems: number, conversation = this.chat.active): Rise {
    const today = todayOf(this.chat.user);
    this.days.set(today, (this.days.get(today) ?? 0) + 1);
    return this.grow(EXP_OF_A_FREE_REPLY + gems, conversation);
  }

  grow(exp: number, conversation = this.chat.active): Rise {
    if (!this.isOn) return {};
    const instance = this.instanceOf(conversation);
    const before = levelAt(instance.exp);
    const earned = this.reach(instance.exp + exp, instance);
    const level = levelAt(instance.exp);
    const cards = earned
      .filter((reward) => !needsClaim(reward))
      .map((reward) => conversation.add(this.cardOf(reward, conversation.nextNumber())));
    return {
      relationship_level_up_result: {
        level_changed: level > before,
        new_sub_level: level,
        ...(earned.length > 0 && { unlocked_reward_codes: earned.map(({ code }) => code) }),
      },
      ...(cards.length > 0 && { special_messages: cards }),
    };
  }

  /** Sets the experience; gives the rewards that are new with it. */
  reach(exp: number, instance = this.instance): Reward[] {
    instance.exp = exp;
    const level = levelAt(exp);
    const boxes = Array.from({ length: boxesAt(exp) }, (_, index) => prizeInBox(index + 1));
    return [...timeline.filter((prize) => prize.level <= level), ...boxes]
      .filter(({ code }) => !this.rewards.has(code))
      .map((prize) => {
        const news = { earnedAt: nowInSeconds(), isTaken: false, asks: 0, feedback: 0 };
        const reward = { ...prize, ...news, instanceId: instance.id };
        this.rewards.set(reward.code, reward);
        if (reward.gems && !needsClaim(reward)) this.take(reward);
        return reward;
      });
  }

  take(reward: Reward): void {
    reward.isTaken = true;
    if (reward.gems) this.pay(reward.gems);
  }

  pay(gems: number): void {
    giveGems(this.chat.user, gems, { kind: 'relationship', title: this.character.name });
  }

  private instanceOf(conversation: Conversation): Instance {
    const instance = this.instances.get(conversation) ?? { id: randomUUID(), exp: 0 };
    this.instances.set(conversation, instance);
    return instance;
  }

  private cardOf({ kind, code, instanceId, level }: Reward, sequence: number): StoredMessage {
    const content = JSON.stringify({
      type: `relationship_${kind}`,
      reward_code: code,
      instance_id: instanceId,
      is_from_surprise_box: level > LAST_LEVEL,
    });
    return { ...this.chat.fromPartner(content, sequence), content_type: 'relationship_reward' };
  }
}

const bonds = new WeakMap<Chat, Bond>();

export function bondOf(chat: Chat): Bond {
  const bond = bonds.get(chat) ?? new Bond(chat);
  bonds.set(chat, bond);
  return bond;
}

/** With the character that a call names. */
export function bondIn({ user, body }: Pick<UserCall, 'user' | 'body'>): Bond {
  const chat = chatOf(user, body.character_id);
  if (chat.isStory) throw invalid('Stories have no relationship');
  return bondOf(chat);
}
