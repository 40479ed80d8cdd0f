import { createCharacter, updateCharacter } from '#/create/createApi';
import { ReviewStage } from '#/create/ReviewStage';
import type { CharacterDraft, OwnCharacter } from '#/create/types';
import { i18n } from '#/i18n/i18n';
import { getSelfCharacterList } from '#/profile/profileApi';

/** The faces that were sent with what a form holds. Each try uploads its face anew, so the key names that try. */
let tries = { filling: 0, faces: [] as string[] };

async function findMade(faces: string[]): Promise<string | undefined> {
  if (faces.length === 0) return undefined;
  const { characters }: { characters: OwnCharacter[] } = await getSelfCharacterList({
    size: 200,
    page: 0,
    review_stage: ReviewStage.All,
    language_code: i18n.language,
  });
  return characters.find(({ face = '' }) => faces.includes(face))?.character_id;
}

/**
 * A try that failed may have lost only its answer. The next one looks for that character first, and brings it
 * up to date instead of making a second. A face that is not new tells nothing: an older character may have it.
 */
export async function createOnce(body: CharacterDraft, filling: number, isFaceNew: boolean) {
  const faces = tries.filling === filling ? tries.faces : [];
  const character_id = await findMade(faces);
  if (isFaceNew) tries = { filling, faces: [...faces, body.face] };
  if (!character_id) return createCharacter(body);
  const updated = await updateCharacter({ ...body, character_id });
  return { character_id: updated?.new_character_id || character_id, is_banned: updated?.is_banned };
}
