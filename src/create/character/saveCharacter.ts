import { sendEvent } from '#/analytics/sendEvent';
import { addWork, type SavedWork } from '#/create/addWork';
import { createCharacter, updateCharacter } from '#/create/createApi';
import { getDraftList, saveDraft } from '#/create/drafts/draftApi';
import { buildAppDraftPayload } from '#/create/drafts/draftPayload';
import { uploadAvatar } from '#/create/picture/pictureUploads';
import { readCharacter } from '#/create/readStored';
import { settleForm } from '#/create/settleForm';
import { whileSaving } from '#/create/stores/formStores';
import type { CreateState, CreateStore } from '#/create/stores/useCreateStore';
import type { CharacterDraft } from '#/create/types';
import { UserGender } from '#/net/appConstants';
import { isInHtml } from '#/net/characterKinds';
import { addOnce } from '#/net/sendOnce';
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

/** Changes the form's character, or makes one. */
function write(form: CreateState, body: CharacterDraft): Promise<SavedWork> {
  const { characterId, originData, filling } = form;
  async function save(id = characterId): Promise<SavedWork> {
    const reply = await (id ? updateCharacter({ ...body, character_id: id }) : createCharacter(body));
    return { id: reply?.new_character_id || reply?.character_id || id, is_banned: reply?.is_banned };
  }
  // One that turns from text into HTML is made anew, too.
  const isMade = !characterId || isHtml(form) !== isInHtml(originData?.contentType);
  return isMade ? addWork('character', { filling, image: body.image }, save) : save();
}

/** Creates or updates the form's character. Gives nothing when there was nothing to send after all. */
export const saveCharacter = (store: CreateStore, occasion: Occasion) =>
  whileSaving(store, async (isSame) => {
    const form = await settleForm(store, uploadAvatar, occasion.isEdit && (() => readCharacter(store)));
    if (!form?.gender || (occasion.isEdit && !form.characterId)) return undefined;
    const saved = await write(form, toCharacterDraft(form, form.gender));
    if (occasion.isEdit) store.setState({ characterId: saved.id });
    else if (isSame()) form.initCharStateCreate();
    report(saved.id, form, occasion);
    return saved;
  });

/** Each save makes a new draft. Gives nothing when there was nothing to send after all. */
export async function saveAsDraft(store: CreateStore) {
  const form = await settleForm(store, uploadAvatar);
  if (!form) return undefined;
  const draft = {
    draft_id: '',
    title: form.name.trim(),
    description: [...form.tagline.trim()].slice(0, DESCRIPTION_LENGTH).join(''),
    payload_json: buildAppDraftPayload(form),
  };
  const saved = await addOnce({
    name: `draft ${JSON.stringify(draft)}`,
    call: () => saveDraft(draft),
    // Another draft may have been saved since a lost answer.
    list: async () =>
      (await getDraftList()).drafts.filter(
        ({ title, description }) => title === draft.title && description === draft.description,
      ),
    idOf: ({ draft_id }) => draft_id,
  });
  store.setState({ drafted: draft.payload_json });
  return saved;
}
