import { randomUUID } from 'node:crypto';
import type { Material } from '../chatMedia/materials';
import { nowInSeconds } from '../clock';

export interface StoredMessage {
  /** The greeting is 1. */
  sequence: number;
  sender_type: 'user' | 'character' | 'story';
  receiver_type: 'user' | 'character' | 'story';
  content: string;
  content_type: string;
  /** Unix seconds. */
  timestamp: number;
  audio_file_key?: string;
  audio_file_url?: string;
  audio_duration_secs?: number;
  image_media_items?: unknown[];
  video_media_items?: unknown[];
}

/** A picture or video where it stands in a conversation. It has a number, as messages have. */
export interface PlacedMaterial {
  material: Material;
  sequence: number;
  /** The number of the reply that it belongs to. */
  below: number;
  isPending: boolean;
}

const REPEAT_SECONDS = 30;

const flags = ['like_text', 'like_voice', 'like_image', 'like_video', 'dislike', 'dislike_image'] as const;
export type Feedback = Record<(typeof flags)[number], boolean>;
const noFeedback = Object.fromEntries(flags.map((flag) => [flag, false])) as Feedback;

/** One line of messages with a character or a story, numbered without gaps as they come. */
export class Conversation {
  readonly id = randomUUID();
  media: PlacedMaterial[] = [];
  /** Whom the user played when it was put away. */
  role?: { nickname: string; role_pic: string };
  /** What the user has said against replies and pictures. */
  readonly complaints: { sequence: number; reasons: string; details: string }[] = [];
  private readonly feedback = new Map<number, Feedback>();
  /** Given out to replies that are still being written, too. */
  private lastNumber: number;
  /** The user's message that is being answered. */
  answering?: string;
  /** The user's newest message whose sender hung up before the reply. */
  abandoned?: StoredMessage;

  constructor(
    public name: string,
    readonly isRoot: boolean,
    public messages: StoredMessage[],
  ) {
    this.lastNumber = messages.at(-1)?.sequence ?? 0;
  }

  get newest(): StoredMessage | undefined {
    return this.messages.at(-1);
  }

  /**
   * Somebody who hung up can't know what became of their message, and sends it again; either try may come first.
   * Whoever has heard the reply may well say the same once more.
   */
  isRepeated(content: string, hasHungUp: boolean): boolean {
    if (this.answering === content) return true;
    const last = this.messages.findLast(({ sender_type }) => sender_type === 'user');
    const isRecent = last?.content === content && nowInSeconds() - last.timestamp < REPEAT_SECONDS;
    return isRecent && (hasHungUp || last === this.abandoned);
  }

  /** Without the cards of rewards. */
  get said(): StoredMessage[] {
    return this.messages.filter((message) => message.content_type !== 'relationship_reward');
  }

  nextNumber(): number {
    this.lastNumber += 1;
    return this.lastNumber;
  }

  add(message: StoredMessage): StoredMessage {
    this.messages = [...this.messages, message].sort((one, other) => one.sequence - other.sequence);
    return message;
  }

  find(sequence: unknown): StoredMessage | undefined {
    return this.messages.find((message) => message.sequence === Number(sequence));
  }

  /** The messages that end with this one, the oldest first; 0 is the newest. */
  page(sequence: unknown, size: number): StoredMessage[] {
    const last = Number(sequence) || Infinity;
    return this.messages.filter((message) => message.sequence <= last).slice(-size);
  }

  cutAfter(sequence: number): void {
    this.messages = this.messages.filter((message) => message.sequence <= sequence);
    this.media = this.media.filter((placed) => placed.sequence <= sequence);
    this.lastNumber = Math.min(this.lastNumber, sequence);
    for (const number of this.feedback.keys()) if (number > sequence) this.feedback.delete(number);
  }

  feedbackOf(sequence: unknown): Feedback {
    return this.feedback.get(Number(sequence)) ?? noFeedback;
  }

  setFeedback(sequence: unknown, flag: unknown, value: boolean): void {
    const known = flags.find((name) => name === flag);
    if (known) this.feedback.set(Number(sequence), { ...this.feedbackOf(sequence), [known]: value });
  }
}
