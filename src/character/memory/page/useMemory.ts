import { getPlot } from '#/character/memory/plotApi';
import type { Plot } from '#/character/memory/types';
import { recordsOf } from '#/lib/shapes';
import { useAskedAnew } from '#/lib/useAskedAnew';
import { ApiResponseError } from '#/net/apiResponse';
import { getCharacterPublic } from '#/net/catalogueApi';
import type { CharacterInfo, PublicUserInfo } from '#/net/types';
import { getPublicUserInfo } from '#/net/userApi';

export interface LoadedMemory {
  plot?: Plot | null;
  character?: CharacterInfo;
  creator?: PublicUserInfo | null;
  /** The service did not answer, which says nothing of whether the memory is there. */
  isUnreachable?: boolean;
}

/** Gives what it had when something failed. */
async function loadMemory(plotId: string, characterId: string): Promise<LoadedMemory> {
  const loaded: LoadedMemory = {};
  try {
    loaded.plot = await getPlot(plotId, true);
    if (!loaded.plot) return loaded;
    loaded.plot.messages = recordsOf(loaded.plot.messages);
    // Only its pictures are shown: any language will do.
    loaded.character = (await getCharacterPublic(characterId, true, 'zh')).character;
    loaded.creator = await getPublicUserInfo(loaded.plot.creator_id);
    return loaded;
  } catch (error) {
    return { ...loaded, isUnreachable: !(error instanceof ApiResponseError) };
  }
}

/** A memory with the two who speak in it; nothing while it loads. It is never kept: its owner may hide it any time. */
export function useMemory(plotId: string, characterId: string) {
  const { data, mutate } = useAskedAnew(`${plotId} ${characterId}`, () => loadMemory(plotId, characterId));
  return { memory: data, retry: () => mutate(undefined) };
}
