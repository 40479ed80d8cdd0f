import type { GemBill } from '#/wallet/types';
import { billTexts } from './billTexts';

const spending = { type: 'consume', biz_id: '1201' };

test.each<[Partial<GemBill>, string, string?]>([
  [{ ...spending, consume_id: 1, biz_scene: 'story', media_type: 'flower' }, 'Flowers - Juno', 'ID : 1201'],
  [{ ...spending, consume_id: 1, biz_scene: 'story' }, 'Story Message - Juno', 'ID : 1201'],
  [{ ...spending, consume_id: 4, biz_id: '' }, 'Image Generation - Juno'],
  [{ ...spending, consume_id: 7 }, 'Blue Gem Expiration - Juno'],
  [{ type: 'obtain', obtain_id: 2, biz_id: '1201' }, 'Task Reward - Juno'],
  [{ type: 'obtain', obtain_id: 99 }, 'Juno'],
])('the bill %j reads %j', (bill, ...texts) => {
  const { title, note } = billTexts({ ...bill, title: 'Juno', updated_at: 0 } as GemBill);
  expect([title, note].filter(Boolean)).toEqual(texts);
});
