import { addWork, type SavedWork } from '#/create/addWork';
import { createStory, updateStory } from '#/create/createApi';
import { uploadPicture } from '#/create/picture/pictureUploads';
import { readStory } from '#/create/readStored';
import { settleForm } from '#/create/settleForm';
import { whileSaving } from '#/create/stores/formStores';
import { type CreateState, getCreateStore } from '#/create/stores/useCreateStore';
import { getStoryStore, type StoryState } from '#/create/stores/useStoryStore';
import type { StoryBody } from '#/create/types';
import { i18n } from '#/i18n/i18n';
import { i18nKey } from '#/i18n/i18nKey';
import { resultCodeOf } from '#/net/apiResponse';
import { failureText } from '#/ui/toasts/toastFailure';

const BACKGROUND_TOO_LONG = 12;
const CAST_IS_NOT_OWN = 13;

/** The form as the service takes it. */
const toStoryBody = (story: StoryState, cover: CreateState): StoryBody => ({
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
});

/** Creates or updates the story of this mode. Gives nothing when there was nothing to send after all. */
export function saveStory(isEdit: boolean) {
  const storyStore = getStoryStore(isEdit);
  const coverStore = getCreateStore(isEdit, 'story_image');
  return whileSaving(storyStore, async (isSame) => {
    const cover = await settleForm(
      coverStore,
      (originalUrl) => uploadPicture({ originalUrl, scene: 'story_image' }),
      isEdit && (() => readStory(storyStore, coverStore)),
    );
    if (!cover) return undefined;
    const story = storyStore.getState();
    const body = toStoryBody(story, cover);
    const save = async (story_id?: string): Promise<SavedWork> =>
      (await (story_id === undefined ? createStory(body) : updateStory({ ...body, story_id }))) ?? {};
    if (isEdit) return save(story.story_id);

    const saved = await addWork('story', { ...body, filling: story.filling }, save);
    if (isSame()) {
      story.initStoryState();
      cover.initCharStateCreate();
    }
    return saved;
  });
}

export function explainSaveFailure(error: unknown): string {
  const code = resultCodeOf(error);
  if (code === BACKGROUND_TOO_LONG) return i18n.t('background too long, limit 1000K tokens');
  if (code === CAST_IS_NOT_OWN)
    return i18n.t("Cannot make public: this story includes another user's character.");
  return failureText(error, i18nKey('Failed to save'));
}
