import { createCharacter, updateCharacter } from '#/create/createApi';
import { ReviewStage } from '#/create/ReviewStage';
import type { CharacterDraft, OwnCharacter } from '#/create/types';
import { i18n } from '#/i18n/i18n';
import { getSelfCharacterList } from '#/profile/profileApi';

/** Of what a form holds: the faces that were sent, and the user's characters that had one of them before. */
let tries = { filling: 0, faces: [] as string[], older: [] as string[] };

async function findByFace(faces: string[]): Promise<string[]> {
  if (faces.length === 0) return [];
  const { characters }: { characters: OwnCharacter[] } = await getSelfCharacterList({
    size: 200,
    page: 0,
    review_stage: ReviewStage.All,
    language_code: i18n.language,
  });
  return characters.filter(({ face = '' }) => faces.includes(face)).map(({ character_id }) => character_id);
}

/**
 * A try that failed may have lost only its answer. The next one looks for that character first, by its face, and
 * brings it up to date instead of making a second.
 */
export async function createOnce(body: CharacterDraft, filling: number, isFaceNew: boolean) {
  if (tries.filling !== filling) tries = { filling, faces: [], older: [] };
  const { faces, older } = tries;
  const found = await findByFace(faces);
  // An edit may give an older character another id: only one more than before was made here.
  const character_id = found.length > older.length && found.find((id) => !older.includes(id));
  if (!faces.includes(body.face)) {
    if (!isFaceNew) older.push(...(await findByFace([body.face])));
    faces.push(body.face);
  }
  if (!character_id) return createCharacter(body);
  const updated = await updateCharacter({ ...body, character_id });
  return { character_id: updated?.new_character_id || character_id, is_banned: updated?.is_banned };
}
