import useSWR, { mutate } from 'swr';
import { getRewardList } from './relationshipApi';

const timelineKey = (characterId: string) => ['/relationship/reward/list', characterId] as const;

/** The timeline: which level brings which rewards, and how each one stands. */
export const useRewardList = (characterId: string) =>
  useSWR(timelineKey(characterId), ([, id]) => getRewardList(id));

/** Costs no request while nobody shows the timeline. */
export const refreshRewardList = (characterId: string) => mutate(timelineKey(characterId));
