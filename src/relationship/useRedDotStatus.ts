import useSWR, { mutate } from 'swr';
import { getChatRedDotStatus, getChatRedDotStatusUrl } from './relationshipApi';

const redDotKey = (characterId: string) => [getChatRedDotStatusUrl, characterId] as const;

/** Whether a reward or a diary of this character waits for the user. */
export const useRedDotStatus = (characterId: string) =>
  useSWR(characterId ? redDotKey(characterId) : null, ([, id]) => getChatRedDotStatus(id), {
    revalidateOnFocus: false,
  }).data;

export const refreshRedDotStatus = (characterId: string) => mutate(redDotKey(characterId));
