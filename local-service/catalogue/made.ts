import type { CharacterDraft, StoryBody } from '#/create/types';
import type { ServiceUser } from '../accounts/users';
import { now } from '../clock';
import type { Character, Made, Review, Story } from './types';

/** What users have made. It is found like the catalogue's own characters and stories. */

export type MadeCharacter = Character & { made: Made<CharacterDraft> };
export type MadeStory = Story & { made: Made<StoryBody> };

export const madeCharacters = new Map<string, MadeCharacter>();
export const madeStories = new Map<string, MadeStory>();

const UNDER_REVIEW: Review = { review_stage: 'un_reviewed', minor_review_status: '' };
export const PASSED: Review = { review_stage: 'pass', minor_review_status: 'success' };

export function reviewOf({ made }: Character | Story): Review {
  if (!made) return PASSED;
  return now() < made.reviewedAt ? UNDER_REVIEW : made.verdict;
}

export const isPublic = (item: Character | Story): boolean =>
  item.made?.fields.is_public ?? !('isPrivate' in item && item.isPrivate);

/** Home, the search and other people's eyes. */
export function isListed(item: Character | Story): boolean {
  const { review_stage, minor_review_status } = reviewOf(item);
  return isPublic(item) && review_stage === 'pass' && minor_review_status === 'success';
}

export const maySee = (item: Character | Story, user?: ServiceUser): boolean =>
  item.creator === user?.id || isListed(item);

/** The newest first. */
export const madeBy = <Item extends MadeCharacter | MadeStory>(userId: string, items: Map<string, Item>) =>
  [...items.values()].filter(({ creator }) => creator === userId).reverse();

/** By a work's id: to whom each of its replies went. */
const replies = new Map<string, string[]>();

export function countReply(id: string, user: ServiceUser): void {
  replies.set(id, [...(replies.get(id) ?? []), user.id]);
}

export function talkWith(id: string) {
  const readers = replies.get(id) ?? [];
  return { messages: readers.length, weekMessages: readers.length, chats: new Set(readers).size };
}
