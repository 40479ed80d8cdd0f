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
}

/** Gives what it had when something failed. Without any answer nobody knows whether the memory is there. */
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
    if (!loaded.plot && !(error instanceof ApiResponseError)) throw error;
    return loaded;
  }
}

/** A memory with the two who speak in it; nothing while it loads. It is never kept: its owner may hide it any time. */
export function useMemory(plotId: string, characterId: string) {
  const { data, error, mutate } = useAskedAnew(`${plotId} ${characterId}`, () =>
    loadMemory(plotId, characterId),
  );
  return { memory: data, hasFailed: !!error, retry: () => mutate(undefined) };
}
