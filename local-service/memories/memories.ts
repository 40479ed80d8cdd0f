import type { Plot } from '#/character/memory/types';
import { ReviewStage } from '#/create/ReviewStage';
import type { ServiceUser } from '../accounts/users';
import { nowInSeconds } from '../clock';
import { isForbidden } from '../isForbidden';

export type Memory = Required<Plot> & { created_at: number };

/** By id. */
export const memories = new Map<string, Memory>();

let lastId = 5000;

/** A title is reviewed at once. */
export const reviewTitle = (title: string): ReviewStage =>
  isForbidden(title) ? ReviewStage.Failed : ReviewStage.Pass;

type Essentials = Pick<Memory, 'character_id' | 'creator_id' | 'title' | 'messages'>;

export function addMemory(fields: Essentials & Partial<Memory>): Memory {
  lastId += 1;
  const memory = {
    plot_id: String(lastId),
    is_public: true,
    nsfw: false,
    review_stage: reviewTitle(fields.title),
    created_at: nowInSeconds(),
    ...fields,
  };
  memories.set(memory.plot_id, memory);
  return memory;
}

/** What is private, or has not passed its review, is its owner's alone. */
export const mayRead = (memory: Memory, user?: ServiceUser): boolean =>
  memory.creator_id === user?.id || (memory.is_public && memory.review_stage === ReviewStage.Pass);

/** The newest first. */
export const findMemories = (fits: (memory: Memory) => boolean): Memory[] =>
  [...memories.values()]
    .filter(fits)
    .reverse()
    .sort((one, other) => other.created_at - one.created_at);
