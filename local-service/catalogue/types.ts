import type { CharacterDraft, StoryBody } from '#/create/types';

export type Gender = 'female' | 'male' | 'other';

/** Only of what is written in another language than English. */
interface Foreign<Texts> {
  /** The language of its texts: "en" once they are translated. */
  lang?: string;
  english?: Texts;
  /** For one that takes longer than most. */
  translationSeconds?: number;
}

/**
 * A character as the data files tell it. Counters, dates and addresses are worked out from it; how the
 * character looks stands in `pictures/looks.ts`.
 */
export interface Character extends Foreign<Partial<Character>> {
  /** Decimal text; never changes, whatever the order of the files. */
  id: string;
  name: string;
  gender: Gender;
  /** Id of the creator. */
  creator: string;
  /** Names of tags in `tags.ts`. */
  tags: string[];
  /** What the cards show. */
  introduction: string;
  /** What the profile shows under "Personality". */
  personality: string;
  greeting: string;
  /** Things that she, he or they would say to nearly anything. Replies are composed of them. */
  lines: string[];
  /** Marked as mature content; the texts are harmless all the same. */
  mature?: boolean;
  /** A profile written in HTML, with a page of its own for the chat. */
  html?: { tagline: string; greeting: string; css: string };
  /** Ids of the characters that speak in the chat of a group. */
  cast?: string[];
  isPrivate?: boolean;
  made?: Made<CharacterDraft>;
}

export interface Review {
  review_stage: 'un_reviewed' | 'pass' | 'failed';
  minor_review_status: '' | 'success' | 'pending' | 'rejected' | 'final_rejected';
}

/** Only of what a user has made. */
export interface Made<Fields> {
  /** As the form sent them. */
  fields: Fields;
  /** Of the picture. */
  color: string;
  /** Seconds since 1970. */
  createdAt: number;
  /** Until then it is under review; in milliseconds. */
  reviewedAt: number;
  verdict: Review;
}

/** A story in which several characters take part. */
export interface Story extends Foreign<Partial<Story>> {
  id: string;
  title: string;
  creator: string;
  tags: string[];
  summary: string;
  opening: string;
  /** Ids of the characters. */
  cast: string[];
  /** What the story itself tells, beside its cast. */
  narration?: string[];
  /** The least memory that it needs, in tokens. */
  leastMemory?: number;
  mature?: boolean;
  made?: Made<StoryBody>;
}

/** A web game. What it plays stands in `games/mysteries.ts`; without an entry there it has no address. */
export interface Game {
  id: string;
  name: string;
  creator: string;
  introduction: string;
  /** Ids of the characters on its cover. */
  cast: string[];
  /** Marked as mature content; the texts are harmless all the same. */
  mature?: boolean;
  /** Of a second version. Who has not played that yet sees the profile first. */
  announcement?: string;
}

export interface Creator {
  id: string;
  nickname: string;
  gender: Gender;
  bio: string;
  isDeleted?: boolean;
  /** Id of the character or game whose picture stands behind the profile. */
  background?: string;
  /** Addresses by their platforms. */
  links?: Record<string, string>;
}
