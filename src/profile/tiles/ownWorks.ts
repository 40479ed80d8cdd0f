/** What the signed-in user does with their own works. Their list tells what became of a lost answer. */
import { deleteCharacter, deleteStory } from '#/create/createApi';
import { ReviewStage } from '#/create/ReviewStage';
import { i18n } from '#/i18n/i18n';
import { togglePinCharacter } from '#/net/catalogueApi';
import { sendOnce } from '#/net/sendOnce';
import { CREATED_TYPES, getCreatedList } from '#/profile/profileApi';
import type { CreatedItem, CreatedType } from '#/profile/types';

export interface Work {
  type: CreatedType;
  id: string;
}

const PAGE_SIZE = 50;

const isWork = ({ item_type, item_id, game_id }: CreatedItem, { type, id }: Work) =>
  item_type === type && id === (type === 'game' ? game_id : item_id);

/** Nothing if it is gone. */
async function findWork(work: Work): Promise<CreatedItem | undefined> {
  const request = { size: PAGE_SIZE, review_stage: ReviewStage.All, language_code: i18n.language };
  for (let page = 0; ; page += 1) {
    const { list = [] } = await getCreatedList({ ...request, types: CREATED_TYPES, page });
    const found = list.find((item) => isWork(item, work));
    if (found || list.length < PAGE_SIZE) return found;
  }
}

export const deleteWork = (work: Work): Promise<unknown> =>
  sendOnce(
    `delete ${work.type} ${work.id}`,
    () => (work.type === 'story' ? deleteStory : deleteCharacter)(work.id),
    async () => !(await findWork(work)),
  );

/** The service turns the pin round, and tells how it stands then: what the screen showed may have been old. */
export const pinWork = (work: Work, isPinned: boolean): Promise<unknown> =>
  sendOnce(
    `pin ${work.type} ${work.id}`,
    async () => {
      const reply = await togglePinCharacter(work.id, work.type);
      if (reply && !!reply.is_pinned !== isPinned) await togglePinCharacter(work.id, work.type);
    },
    async () => {
      const found = await findWork(work);
      return !!(found?.is_pinned ?? found?.character?.is_pinned ?? found?.story?.is_pinned) === isPinned;
    },
  );
