import { sendEvent } from '#/analytics/sendEvent';
import { updateCharacter } from '#/create/createApi';
import { saveDraft } from '#/create/drafts/draftApi';
import { buildAppDraftPayload } from '#/create/drafts/draftPayload';
import { uploadAvatar, uploadNewFace } from '#/create/picture/pictureUploads';
import { watchFilling } from '#/create/stores/filling';
import { untilUploaded } from '#/create/stores/untilUploaded';
import type { CreateState, CreateStore } from '#/create/stores/useCreateStore';
import { UserGender } from '#/net/appConstants';
import { createOnce } from './createOnce';
import { isHtml } from './formRules';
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

type Outcome = { isBanned?: boolean } | undefined;

/**
 * Creates or updates the form's character. Gives nothing when there was nothing to send after all. The store
 * knows that it runs: whoever leaves the form and comes back finds it busy, and can't make a second character.
 */
export async function saveCharacter(store: CreateStore, occasion: Occasion): Promise<Outcome> {
  const isSame = watchFilling(store);
  store.setState({ isSaving: true });
  try {
    return await send(store, occasion, isSame);
  } finally {
    if (isSame()) store.setState({ isSaving: false });
  }
}

async function send(store: CreateStore, occasion: Occasion, isSame: () => boolean): Promise<Outcome> {
  if (!(await untilUploaded(store, 'greetingVideoUploading', 'greetingVideoKey'))) return undefined;
  if (!(await untilUploaded(store, 'gifUploadLoading', 'gifImageKey'))) return undefined;
  const knownFace = store.getState().faceKey;
  await uploadNewFace(store, uploadAvatar);
  const form = store.getState();
  if (!isSame() || !form.gender) return undefined;
  const body = toCharacterDraft(form, form.gender);

  if (!occasion.isEdit) {
    const created = await createOnce(body, form.filling, body.face !== knownFace);
    if (isSame()) form.initCharStateCreate();
    report(created?.character_id, form, occasion);
    return { isBanned: created?.is_banned };
  }
  if (!form.characterId) return undefined;
  const updated = await updateCharacter({ ...body, character_id: form.characterId });
  if (isSame()) form.setIdList([]);
  report(updated?.new_character_id || form.characterId, form, occasion);
  return { isBanned: updated?.is_banned };
}

/** Each save makes a new draft. */
export const saveAsDraft = (form: CreateState) =>
  saveDraft({
    draft_id: '',
    title: form.name.trim(),
    description: [...form.tagline.trim()].slice(0, DESCRIPTION_LENGTH).join(''),
    payload_json: buildAppDraftPayload(form),
  });
