import {
  getCharEventDetail,
  getCharLetterDetail,
  getCharMemoryDetail,
  getCharMonologueDetail,
  getDreamContent,
} from '#/relationship/rewardApi';
import { CONTENT_FAILED } from '#/relationship/rewardCodes';
import type { RewardTarget } from '#/relationship/types';

export interface Page {
  imageUrl: string;
  content: string;
}

/** An album has a page for each section, and may have none. Every other reward has just one. */
export interface RewardContent {
  pages: Page[];
  feedbackType?: number;
}

interface Section {
  image_url?: string;
  content?: string;
}

/** Nothing while the content is still being made. */
export type Outcome = RewardContent | 'failed' | undefined;

function outcomeOf(
  status: number | undefined,
  sections: Section[] | '' | undefined,
  feedback?: { feedback_type?: number },
): Outcome {
  if (status === CONTENT_FAILED) return 'failed';
  if (!sections) return undefined;
  const pages = sections.map((section) => ({
    imageUrl: section?.image_url ?? '',
    content: section?.content ?? '',
  }));
  return { pages, feedbackType: feedback?.feedback_type };
}

function readSections(json: string): Section[] {
  try {
    const sections: unknown = JSON.parse(json);
    return Array.isArray(sections) ? sections : [];
  } catch {
    return [];
  }
}

/** One request for each type of viewer. */
export const contentLoaders = {
  async letter(target) {
    const { letter, feedback } = (await getCharLetterDetail(target)) ?? {};
    return outcomeOf(letter?.status, letter?.image_url && [letter], feedback);
  },
  async exclusive(target) {
    const { memory, feedback } = (await getCharMemoryDetail(target)) ?? {};
    if (memory?.status === CONTENT_FAILED) return 'failed';
    return outcomeOf(memory?.status, memory?.sections_json && readSections(memory.sections_json), feedback);
  },
  async inner_monologue(target) {
    const { monologue, feedback } = (await getCharMonologueDetail(target)) ?? {};
    return outcomeOf(monologue?.status, monologue?.content && [monologue], feedback);
  },
  async past_events(target) {
    const { status, event, feedback } = (await getCharEventDetail(target)) ?? {};
    return outcomeOf(status, event?.content && [event], feedback);
  },
  async dream(target) {
    const { dream } = (await getDreamContent(target)) ?? {};
    return outcomeOf(dream?.status, dream?.content && [dream]);
  },
} satisfies Record<string, (target: RewardTarget) => Promise<Outcome>>;

export type ViewerType = keyof typeof contentLoaders;
