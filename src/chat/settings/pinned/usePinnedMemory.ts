import { getPinMemoryLimit, getPinnedMemory, updatePinnedMemory } from '#/chatdata/chatApi';
import { i18n } from '#/i18n/i18n';
import { useAskedAnew } from '#/lib/useAskedAnew';
import { inTurn, readInTurn } from '#/net/inTurn';
import { logFailure } from '#/net/logFailure';
import { showToast } from '#/ui/toasts/showToast';

const USUAL_LIMIT = 2000;

/** Who opens the page again while a save is still on its way waits for that. */
const turnOf = (characterId: string) => `pinned memory ${characterId}`;

export const savePinnedMemory = (character_id: string, pin_memory_content: string) =>
  inTurn(turnOf(character_id), () => updatePinnedMemory({ character_id, pin_memory_content }));

async function load(characterId: string) {
  if (!characterId) return { limit: USUAL_LIMIT, savedText: '' };
  const limit = await getPinMemoryLimit(characterId).catch((error) => {
    logFailure('Failed to load the limit of the pinned memory:', error);
    return USUAL_LIMIT;
  });
  const saved = await readInTurn(turnOf(characterId), () => getPinnedMemory(characterId));
  return { limit, savedText: saved?.pin_memory_content ?? '' };
}

/** What the service keeps pinned for a character. It is asked each time: an old copy must not be saved back. */
export const usePinnedMemory = (characterId: string) =>
  useAskedAnew(`pinned memory ${characterId}`, () => load(characterId), {
    onError(error) {
      logFailure('Failed to load pinned memory:', error);
      showToast({ type: 'error', text2: i18n.t('Failed to load pinned memory') });
    },
  });
