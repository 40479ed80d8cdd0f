/** What the signed-in user does with their own works. Their list tells what became of a lost answer. */
import { deleteCharacter, deleteStory } from '#/create/createApi';
import { togglePinCharacter } from '#/net/catalogueApi';
import { sendOnce } from '#/net/sendOnce';
import { getOwnWorks } from '#/profile/profileApi';
import type { CreatedType } from '#/profile/types';

export interface Work {
  type: CreatedType;
  id: string;
}

/** Nothing if it is gone. */
const findWork = async ({ type, id }: Work) =>
  (await getOwnWorks(type)).find(({ item_id, game_id }) => id === (type === 'game' ? game_id : item_id));

export const deleteWork = (work: Work): Promise<unknown> =>
  sendOnce(
    `delete ${work.type} ${work.id}`,
    () => (work.type === 'story' ? deleteStory : deleteCharacter)(work.id),
    async () => !(await findWork(work)),
  );

/**
 * The service turns the pin round, and tells how it stands then: what the screen showed may have been old. Asking
 * before, as `turnOnce` does, would read all works for each pin.
 */
export const pinWork = (work: Work, isPinned: boolean): Promise<unknown> =>
  sendOnce(
    `pin ${work.type} ${work.id}`,
    async () => {
      const reply = await togglePinCharacter(work.id, work.type);
      if (reply?.is_pinned === !isPinned) await togglePinCharacter(work.id, work.type);
    },
    async () => {
      const found = await findWork(work);
      return !!(found?.is_pinned ?? found?.character?.is_pinned ?? found?.story?.is_pinned) === isPinned;
    },
  );
