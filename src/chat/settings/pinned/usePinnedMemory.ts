import { useEffect, useState } from 'react';
import { getPinMemoryLimit, getPinnedMemory, updatePinnedMemory } from '#/chatdata/chatApi';
import { i18n } from '#/i18n/i18n';
import { inTurn } from '#/net/inTurn';
import { logFailure } from '#/net/logFailure';
import { showToast } from '#/ui/toasts/showToast';

const USUAL_LIMIT = 2000;

interface PinnedMemory {
  limit: number;
  /** Absent while it loads, and when that has failed. */
  savedText?: string;
  hasFailed?: boolean;
}

/** Who opens the page again while a save is still on its way waits for that. */
const turnOf = (characterId: string) => `pinned memory ${characterId}`;

export const savePinnedMemory = (character_id: string, pin_memory_content: string) =>
  inTurn(turnOf(character_id), () => updatePinnedMemory({ character_id, pin_memory_content }));

async function load(characterId: string): Promise<PinnedMemory> {
  if (!characterId) return { limit: USUAL_LIMIT, savedText: '' };
  const limit = await getPinMemoryLimit(characterId).catch((error) => {
    logFailure('Failed to load the limit of the pinned memory:', error);
    return USUAL_LIMIT;
  });
  try {
    const saved = await inTurn(turnOf(characterId), () => getPinnedMemory(characterId));
    return { limit, savedText: saved?.pin_memory_content ?? '' };
  } catch (error) {
    logFailure('Failed to load pinned memory:', error);
    return { limit, hasFailed: true };
  }
}

/** What the service keeps pinned for a character. It is asked each time: an old copy must not be saved back. */
export function usePinnedMemory(characterId: string) {
  const [memory, setMemory] = useState<PinnedMemory>({ limit: USUAL_LIMIT });
  const [tries, setTries] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each try loads it anew
  useEffect(() => {
    let isWanted = true;
    void load(characterId).then((loaded) => {
      if (!isWanted) return;
      setMemory(loaded);
      if (loaded.hasFailed) showToast({ type: 'error', text2: i18n.t('Failed to load pinned memory') });
    });
    return () => {
      isWanted = false;
    };
  }, [characterId, tries]);
  return { ...memory, retry: () => setTries(tries + 1) };
}
