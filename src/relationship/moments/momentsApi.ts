import { recordsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { authRead } from '#/net/reads';
import { deleteOnce, sendOnce } from '#/net/sendOnce';

/** A picture or video that was made in the chat with a character. */
export interface MomentItem {
  /** That of a long video begins with "long_video_task". */
  material_id: string;
  material_type: 'image' | 'video';
  material_url: string;
  watermark_material_url?: string;
  cover_url?: string;
  /** In seconds. */
  created_at: number;
  is_collected?: boolean;
  is_published?: boolean;
  /** The character's id. */
  item_id: string;
  item_type: string;
}

export interface MomentPage {
  total: number;
  moments: MomentItem[];
}

export const MOMENTS_PAGE_SIZE = 20;

async function getPage(path: string, item_id: string, page: number): Promise<MomentPage> {
  const body = { item_id, item_type: 'character', page, size: MOMENTS_PAGE_SIZE };
  const answer = await authRead<Partial<MomentPage>>(path, body);
  return { total: answer?.total ?? 0, moments: recordsOf(answer?.moments, 'material_id') };
}

/** Pages count from 1. */
export const getUserMomentsList = (characterId: string, page: number) =>
  getPage('/user/moment/list', characterId, page);

export const getUserFavoriteMomentsList = (characterId: string, page: number) =>
  getPage('/user/moment/favorite', characterId, page);

export const toggleMomentCollect = (
  item_id: string,
  { material_id, material_type }: MomentItem,
  is_collect: boolean,
) =>
  sendOnce(`collect ${material_id}`, () =>
    authPost('/user/moment/collect', {
      item_id,
      item_type: 'character',
      material_id,
      material_type,
      is_collect,
    }),
  );

export async function deleteMoment(moment: MomentItem): Promise<void> {
  const { item_id, item_type, material_id, material_type, material_url, cover_url } = moment;
  const request = {
    item_id,
    item_type,
    material_id,
    material_type,
    material_url,
    cover_url,
    watermark_material_url: moment.watermark_material_url ?? '',
  };
  const answer = await deleteOnce(`moment ${material_id}`, () =>
    authPost<{ del_status?: boolean }>('/user/moment/delete', request),
  );
  // After a lost answer there is none: what was deleted then can't be deleted once more.
  if (answer !== undefined && !answer?.del_status) throw new Error('The moment was not deleted');
}
