/** The three lists of "My Rewards". Their keys name the user and the character: nobody sees another's list. */
import useSWR, { mutate } from 'swr';
import { recordsOf } from '#/lib/shapes';
import { useUserStore } from '#/stores/useUserStore';
import { getCharLetter, getCharMonologue, getEventAndMoment } from './rewardApi';
import type { RewardList } from './types';

const SIZE = 20;

const fetchers = {
  '/relationship/reward/letter_and_memory/list': (character_id) =>
    getCharLetter({ size: SIZE, character_id }),
  '/relationship/reward/monologue/list': (character_id) => getCharMonologue({ size: SIZE, character_id }),
  '/relationship/reward/event_and_moment/list': async (character_id) => {
    const { events, romantic_moments, is_active } = (await getEventAndMoment(character_id)) ?? {};
    const items = [...recordsOf(events), ...recordsOf(romantic_moments)];
    return { items: items.sort((one, other) => one.level - other.level), is_active };
  },
} satisfies Record<string, (characterId: string) => Promise<RewardList | null>>;

type Endpoint = keyof typeof fetchers;

function useList(endpoint: Endpoint, character_id: string) {
  const user_id = useUserStore((state) => state.userId);
  return useSWR<RewardList | null>(
    user_id ? { endpoint, user_id, character_id } : null,
    () => fetchers[endpoint](character_id),
    { dedupingInterval: 0 },
  );
}

/** Letters and memory albums. */
export const useRelLetter = (characterId: string) =>
  useList('/relationship/reward/letter_and_memory/list', characterId);

/** Past events and romantic moments, by level. */
export const useRelEpisodes = (characterId: string) =>
  useList('/relationship/reward/event_and_moment/list', characterId);

/** Monologues and dreams. */
export const useRelMonologue = (characterId: string) =>
  useList('/relationship/reward/monologue/list', characterId);

/** Costs no request while nobody shows the lists. */
export function refreshRewardLists(character_id: string): void {
  const user_id = useUserStore.getState().userId;
  for (const endpoint of Object.keys(fetchers)) void mutate({ endpoint, user_id, character_id });
}
