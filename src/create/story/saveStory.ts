import { createStory, updateStory } from '#/create/createApi';
import { uploadNewFace, uploadPicture } from '#/create/picture/pictureUploads';
import { watchFilling } from '#/create/stores/filling';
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

/** Creates or updates the story of this mode, and empties its form. Gives nothing when the form has changed hands. */
export async function saveStory(isEdit: boolean): Promise<{ isBanned?: boolean } | undefined> {
  const storyStore = getStoryStore(isEdit);
  const coverStore = getCreateStore(isEdit, 'story_image');
  const isSame = watchFilling(storyStore);
  if (!(await untilUploaded(coverStore, 'gifUploadLoading', 'gifImageKey'))) return undefined;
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
  const saved = await (isEdit ? updateStory({ ...body, story_id: story.story_id }) : createStory(body));
  if (isSame()) {
    story.initStoryState();
    cover.initCharStateCreate();
  }
  return { isBanned: saved?.is_banned };
}

export function explainSaveFailure(error: unknown): string {
  const code = error instanceof ApiResponseError ? error.response.data?.code : undefined;
  if (code === BACKGROUND_TOO_LONG) return i18n.t('background too long, limit 1000K tokens');
  if (code === CAST_IS_NOT_OWN)
    return i18n.t("Cannot make public: this story includes another user's character.");
  return failureText(error, i18nKey('Failed to save'));
}
