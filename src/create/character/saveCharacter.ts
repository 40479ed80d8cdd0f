import { sendEvent } from '#/analytics/sendEvent';
import { addWork, type SavedWork } from '#/create/addWork';
import { createCharacter, updateCharacter } from '#/create/createApi';
import { getDraftList, saveDraft } from '#/create/drafts/draftApi';
import { buildAppDraftPayload } from '#/create/drafts/draftPayload';
import { uploadAvatar, uploadNewFace } from '#/create/picture/pictureUploads';
import { watchFilling } from '#/create/stores/filling';
import { whileSaving } from '#/create/stores/formStores';
import { untilUploaded } from '#/create/stores/untilUploaded';
import type { CreateState, CreateStore } from '#/create/stores/useCreateStore';
import type { CharacterDraft } from '#/create/types';
import { UserGender } from '#/net/appConstants';
import { isInHtml } from '#/net/characterKinds';
import { addOnce } from '#/net/sendOnce';
import { isHtml } from './formRules';
import { flushTexts } from './longTexts';
import { toCharacterDraft } from './toCharacterDraft';

const DESCRIPTION_LENGTH = 200;

interface Occasion {
  isEdit: boolean;
  /** "More Settings" is open. */
  isAdvanced: boolean;
}

function report(cid: string | undefined, form: CreateState, { isEdit, isAdvanced }: Occasion): void {
  if (!cid) {
    console.warn('UploadCharacter skipped: missing cid');
    return;
  }
  sendEvent('UploadCharacter', {
    action_type: isEdit ? 'Update' : 'Create',
    is_advanced: isAdvanced,
    cha_format: isHtml(form) ? 'Html' : 'Markdown',
    cha_gender: UserGender[form.gender ?? 'other'],
    is_limited: !form.rating,
    is_public: form.isPublic === 'true',
    is_voiceset: !!form.voiceId,
    platform: 'android',
    cid,
  });
}

async function update(body: CharacterDraft, character_id: string): Promise<SavedWork> {
  const reply = await updateCharacter({ ...body, character_id });
  return { id: reply?.new_character_id || character_id, isBanned: reply?.is_banned };
}

async function create(body: CharacterDraft): Promise<SavedWork> {
  const reply = await createCharacter(body);
  return { id: reply?.character_id, isBanned: reply?.is_banned };
}

/** One that turns from text into HTML is made anew, too. */
function write(form: CreateState, body: CharacterDraft): Promise<SavedWork> {
  const { characterId, originData, filling } = form;
  const save = () => (characterId ? update(body, characterId) : create(body));
  if (characterId && isHtml(form) === isInHtml(originData?.contentType)) return save();
  return addWork('character', { filling, image: body.image }, save, (id) => update(body, id));
}

/** The form once its files are on the service. Nothing when one didn't get there, or the form has changed hands. */
async function settle(store: CreateStore): Promise<CreateState | undefined> {
  const isSame = watchFilling(store);
  if (!(await untilUploaded(store))) return undefined;
  await uploadNewFace(store, uploadAvatar);
  flushTexts(store);
  return isSame() ? store.getState() : undefined;
}

/** Creates or updates the form's character. Gives nothing when there was nothing to send after all. */
export const saveCharacter = (store: CreateStore, occasion: Occasion) =>
  whileSaving(store, async (isSame) => {
    const form = await settle(store);
    if (!form?.gender || (occasion.isEdit && !form.characterId)) return undefined;
    const saved = await write(form, toCharacterDraft(form, form.gender));
    if (isSame()) {
      if (occasion.isEdit) store.setState({ characterId: saved.id });
      else form.initCharStateCreate();
    }
    report(saved.id, form, occasion);
    return saved;
  });

/** Each save makes a new draft. Gives nothing when there was nothing to send after all. */
export async function saveAsDraft(store: CreateStore) {
  const form = await settle(store);
  if (!form) return undefined;
  const draft = {
    draft_id: '',
    title: form.name.trim(),
    description: [...form.tagline.trim()].slice(0, DESCRIPTION_LENGTH).join(''),
    payload_json: buildAppDraftPayload(form),
  };
  return addOnce({
    name: `draft ${JSON.stringify(draft)}`,
    call: () => saveDraft(draft),
    list: async () => (await getDraftList()).drafts,
    idOf: ({ draft_id }) => draft_id,
  });
}
