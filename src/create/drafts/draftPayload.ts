import { type DraftedFields, draftedCreateFields, draftedStoryFields } from '#/create/stores/characterFields';
import { plotFileFields } from '#/create/stores/sharedFields';
import type { StoryCastEntry } from '#/create/types';
import { entriesOf, fittingFields, isRecord, recordsOf, textsOf } from '#/lib/shapes';
import { CharacterType, isMulti } from '#/net/characterKinds';

/** A draft holds the form's fields under their own names. The website's form writes drafts too, in other names. */

export type CharacterDraftPayload = { draft_source?: unknown } & Record<string, unknown>;

export const APP_DRAFT_CREATE_FIELDS = Object.keys(draftedCreateFields);
export const APP_DRAFT_STORY_FIELDS = Object.keys(draftedStoryFields);
export const APP_DRAFT_FIELDS = [...APP_DRAFT_CREATE_FIELDS, ...APP_DRAFT_STORY_FIELDS];

export const ADDRESS_FIELDS = [
  'image',
  'uploadImage',
  'avatarImage',
  'face',
  'gifImage',
  'greetingVideoUrl',
  'greetingVideoUri',
  'user_role_image_url',
] as const;

const text = (value: unknown): string => (typeof value === 'string' ? value : '');

export const normalizeUrlForDraft = (value: unknown): string =>
  /^https?:\/\//i.test(text(value)) ? text(value) : '';

const draftFieldsOf = (source: object) =>
  Object.fromEntries(APP_DRAFT_FIELDS.map((field) => [field, (source as CharacterDraftPayload)[field]]));

export const normalizeStoryIdList = (value: unknown): StoryCastEntry[] =>
  entriesOf(value as Record<string, unknown>[], isRecord)
    .map((entry) => ({
      character_id: text(entry.character_id),
      nickname: text(entry.nickname),
      image_url: text(entry.image_url),
      is_public: entry.is_public === true,
      review_stage: typeof entry.review_stage === 'string' ? entry.review_stage : undefined,
      nsfw: typeof entry.nsfw === 'boolean' ? entry.nsfw : undefined,
    }))
    .filter(({ character_id }) => character_id);

const castOf = ({ character_ids, id_list }: { character_ids?: unknown; id_list?: unknown }) => ({
  character_ids: textsOf(character_ids as string[]),
  id_list: normalizeStoryIdList(id_list),
});

export function buildAppDraftPayload(form: DraftedFields): CharacterDraftPayload {
  const addresses = Object.fromEntries(
    ADDRESS_FIELDS.map((field) => [field, normalizeUrlForDraft(form[field])]),
  );
  return {
    draft_source: 'app',
    ...draftFieldsOf(form),
    ...addresses,
    greetingVideoUri: addresses.greetingVideoUri || addresses.greetingVideoUrl,
    ...(isMulti(form.character_type) ? castOf(form) : { ...plotFileFields, ...draftedStoryFields }),
  };
}

/** Nothing for what is no payload. */
export function readDraftPayload(stored: unknown): CharacterDraftPayload | undefined {
  try {
    const payload: unknown = typeof stored === 'string' ? JSON.parse(stored) : stored;
    return isRecord(payload) ? payload : undefined;
  } catch {
    return undefined;
  }
}

export const parseDraftPayload = (stored: unknown): CharacterDraftPayload =>
  readDraftPayload(stored) ?? { draft_source: 'app' };

/** The website's names of the app's texts. */
const webTexts = {
  voiceId: 'charBaseTone',
  image: 'charImageUrl',
  avatarImage: 'charImageUrl',
  imageKey: 'charImagePath',
  avatarImageKey: 'charImagePath',
  uploadImage: 'uploadUploadImageUrl',
  uploadImageKey: 'uploadUploadImageKey',
  face: 'charFaceImagePreviewUrl',
  faceKey: 'charFaceImagePath',
  gifImage: 'uploadGifUrl',
  gifImageKey: 'uploadGifKey',
};

/** What has the same name on both sides keeps it; `toAppStorePatch` sees to the kinds of the values. */
export function adaptPayloadToApp(web: CharacterDraftPayload): CharacterDraftPayload {
  if (web.draft_source === 'app') return web;
  const dialogue = recordsOf(web.charDialogStyle as Record<string, unknown>[]).find(
    ({ role }) => role === 'all',
  );
  return {
    draft_source: 'app',
    ...draftFieldsOf(web),
    ...Object.fromEntries(Object.entries(webTexts).map(([field, webField]) => [field, text(web[webField])])),
    ...castOf(web as object),
    name: web.charNickname ?? '',
    gender: web.charGender,
    tagline: web.charShortDescribe ?? '',
    greeting: web.charGreeting ?? '',
    personality: web.charLongDescribe ?? '',
    showPersonality: web.showCharLongDescribe ?? false,
    isPublic: typeof web.charIsPublic === 'boolean' ? String(web.charIsPublic) : text(web.charIsPublic),
    character_type: web.character_type === CharacterType.Multi ? CharacterType.Multi : CharacterType.Single,
    rating: web.nsfwCheck ?? false,
    tags: web.charTagIDs ?? [],
    contentType: web.contentType ?? draftedCreateFields.contentType,
    conversationStyle: web.conversationStyleKey ?? 0,
    voiceSpeed: typeof web.charVoiceSpeed === 'number' ? web.charVoiceSpeed : draftedCreateFields.voiceSpeed,
    exampleDialogues: web.exampleDialogues || text(dialogue?.message),
    localImage: '',
    localAvatar: '',
    faceUri: '',
  };
}

/** Every drafted field; one that is missing or of the wrong kind has its default. */
export function toAppStorePatch(payload: CharacterDraftPayload): DraftedFields {
  const defaults: DraftedFields = { ...draftedCreateFields, ...draftedStoryFields };
  const patch = { ...defaults, ...fittingFields(payload, defaults) };
  return {
    ...patch,
    ...castOf(patch),
    gender: (['male', 'female', 'other'] as const).find((gender) => gender === patch.gender),
    tags: textsOf(patch.tags),
    voices: recordsOf(patch.voices, 'id'),
    aiGeneratedImages: recordsOf(patch.aiGeneratedImages, 'image_uri', 'image_url'),
    greetingVideoUri: patch.greetingVideoUri || patch.greetingVideoUrl,
  };
}
