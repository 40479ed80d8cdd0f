import { i18n } from '#/i18n/i18n';
import { addOnce } from '#/net/sendOnce';
import { getCreatedList } from '#/profile/profileApi';
import { ReviewStage } from './ReviewStage';

/** A character or story that was made or changed. */
export interface SavedWork {
  id?: string;
  is_banned?: boolean;
}

/** A page of the user's own characters or stories, the newest first. */
export const getOwnWorks = async (type: 'character' | 'story', page = 0) => {
  const request = { page, size: 50, review_stage: ReviewStage.All, language_code: i18n.language };
  return (await getCreatedList({ ...request, types: [type] })).list;
};

/** Makes a form's character or story once: where the answer was lost, its picture tells it among the user's own. */
export const addWork = (
  type: 'character' | 'story',
  { filling, image }: { filling: number; image: string },
  /** With an id it changes that one. */
  save: (id?: string) => Promise<SavedWork>,
): Promise<SavedWork> =>
  addOnce({
    name: `${type} ${filling}`,
    call: () => save(),
    list: async () =>
      (await getOwnWorks(type))
        .filter((item) => ((item[type] ?? item) as { image?: string }).image === image)
        .map(({ item_id }): SavedWork => ({ id: item_id })),
    idOf: ({ id }) => id,
    update: ({ id }) => save(id),
  });
