import { authPost } from '#/net/authClient';
import { whileMaking } from '#/net/http';
import { authRead } from '#/net/reads';
import { sendOnce } from '#/net/sendOnce';
import type {
  DreamAnswer,
  EpisodeLists,
  EventAnswer,
  FeedbackType,
  LetterAnswer,
  MemoryAnswer,
  MonologueAnswer,
  RewardList,
  RewardTarget,
  RomanticMomentAnswer,
} from './types';

interface ListRequest {
  size: number;
  character_id: string;
}

export const getCharLetter = (request: ListRequest) =>
  authRead<RewardList>('/relationship/reward/letter_and_memory/list', request);

export const getCharMonologue = (request: ListRequest) =>
  authRead<RewardList>('/relationship/reward/monologue_and_dream/list', request);

export const getEventAndMoment = (character_id: string) =>
  authRead<EpisodeLists>('/relationship/reward/event_and_moment/list', { character_id });

export const getCharLetterDetail = (reward: RewardTarget) =>
  authRead<LetterAnswer>('/relationship/reward/letter/get', reward);

export const getCharMemoryDetail = (reward: RewardTarget) =>
  authRead<MemoryAnswer>('/relationship/reward/memory/get', reward);

export const getCharMonologueDetail = (reward: RewardTarget) =>
  authRead<MonologueAnswer>('/relationship/reward/monologue/get', reward);

export const getCharEventDetail = (reward: RewardTarget) =>
  authRead<EventAnswer>('/relationship/reward/event/get', reward);

export const getDreamContent = (reward: RewardTarget) =>
  authRead<DreamAnswer>('/relationship/reward/dream/get', reward);

/** Has the video made, or tells how far it is. */
export const generateRomanticMoment = (
  reward: Omit<RewardTarget, 'instance_id'> & { instance_id?: string },
) => authPost<RomanticMomentAnswer>('/relationship/reward/romantic_moment/generate', reward, whileMaking);

export async function markRelReadStatus(character_id: string, reward_code: string): Promise<void> {
  await authPost('/relationship/reward/mark_read', { character_id, reward_code });
}

export async function submitRewardFeedback(body: RewardTarget & { feedback_type: FeedbackType }) {
  await sendOnce(`feedback ${body.instance_id} ${body.reward_code}`, () =>
    authPost('/relationship/reward/feedback/submit', body),
  );
  return true;
}
