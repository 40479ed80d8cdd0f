import { addWork, type SavedWork } from '#/create/addWork';
import { createStory, updateStory } from '#/create/createApi';
import { uploadNewFace, uploadPicture } from '#/create/picture/pictureUploads';
import { whileSaving } from '#/create/stores/formStores';
import { untilUploaded } from '#/create/stores/untilUploaded';
import { getCreateStore } from '#/create/stores/useCreateStore';
import { getStoryStore } from '#/create/stores/useStoryStore';
import type { StoryBody } from '#/create/types';
import { i18n } from '#/i18n/i18n';
import { i18nKey } from '#/i18n/i18nKey';
import { ApiResponseError } from '#/net/apiResponse';
import { failureText } from '#/ui/toasts/toastFailure';

const BACKGROUND_TOO_LONG = 12;
const CAST_IS_NOT_OWN = 13;

/** Creates or updates the story of this mode. Gives nothing when there was nothing to send after all. */
export const saveStory = (isEdit: boolean) =>
  whileSaving(getStoryStore(isEdit), (isSame) => send(isEdit, isSame));

const toSaved = (reply: { is_banned?: boolean } | null): SavedWork => ({ isBanned: reply?.is_banned });

async function send(isEdit: boolean, isSame: () => boolean) {
  const storyStore = getStoryStore(isEdit);
  const coverStore = getCreateStore(isEdit, 'story_image');
  if (!(await untilUploaded(coverStore))) return undefined;
  await uploadNewFace(coverStore, (originalUrl) => uploadPicture({ originalUrl, scene: 'story_image' }));
  if (!isSame()) return undefined;

  const story = storyStore.getState();
  const cover = coverStore.getState();
  const body: StoryBody = {
    title: story.title,
    summary: story.summary,
    opening_remarks: story.opening_remarks,
    image: cover.imageKey,
    animated_image: cover.gifImageKey,
    user_role_name: story.user_role_name,
    user_role_profile: story.user_role_profile,
    user_role_image: story.user_role_image,
    character_ids: story.character_ids,
    character_count: story.character_ids.length,
    tag_ids: story.tag_ids,
    nsfw: story.nsfw,
    plot_file_key: story.plot_file_key,
    face: cover.faceKey || story.face,
    development_detail: story.development_detail,
    show_development_detail: story.show_development_detail,
    is_public: story.is_public === 'true',
  };
  const update = (story_id: string) => updateStory({ ...body, story_id }).then(toSaved);
  const saved = await (isEdit
    ? update(story.story_id)
    : addWork('story', { ...body, filling: story.filling }, () => createStory(body).then(toSaved), update));
  if (!isEdit && isSame()) {
    story.initStoryState();
    cover.initCharStateCreate();
  }
  return saved;
}

export function explainSaveFailure(error: unknown): string {
  const code = error instanceof ApiResponseError ? error.response.data?.code : undefined;
  if (code === BACKGROUND_TOO_LONG) return i18n.t('background too long, limit 1000K tokens');
  if (code === CAST_IS_NOT_OWN)
    return i18n.t("Cannot make public: this story includes another user's character.");
  return failureText(error, i18nKey('Failed to save'));
}
