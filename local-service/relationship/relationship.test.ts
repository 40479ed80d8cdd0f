/** @jest-environment node */

import { addUser, type ServiceUser } from '../accounts/users';
import { chatOf } from '../chat/chats';
import type { UserCall } from '../endpoint';
import { gemsOf, leaveWithGems } from '../gems';
import { type Bond, bondOf } from './Bond';
import { relationshipEndpoints } from './endpoints';
import { addToStock, stockOf } from './gifts';
import { expOfLevel } from './levels';

let user: ServiceUser;
let bond: Bond;
let accounts = 0;

beforeEach(() => {
  user = addUser(`close${++accounts}@wexly.test`, true);
  bond = bondOf(chatOf(user, '1101'));
  leaveWithGems(user, 10);
});

const ask = (path: `/${string}`, body = {}) =>
  relationshipEndpoints[path]!.answer({
    user,
    origin: '',
    body: { character_id: '1101', ...body },
  } as UserCall);
const gems = () => gemsOf(user).red + gemsOf(user).blue;

test('the third free reply brings a letter; a reset or another conversation begins anew, without a second one', () => {
  const thirdReply = () => [0, 0, 0].map(() => bond.countReply(0))[2]!;
  expect(thirdReply()).toMatchObject({
    relationship_level_up_result: { level_changed: true, unlocked_reward_codes: ['letter_with_image_1'] },
    special_messages: [bond.chat.active.newest],
  });
  const first = bond.chat.active;
  bond.chat.branch(1, 'Another');
  expect(bond.level).toBe(1);
  bond.chat.active = first;
  expect(bond.level).toBe(2);
  bond.reset();
  expect(thirdReply()).toEqual({ relationship_level_up_result: { level_changed: true, new_sub_level: 2 } });
  ask('/user/character/relationship/switch/update', { is_enabled: false });
  expect(bond.countReply(100)).toEqual({});
});

test('a claim counts once, and only when it is earned', () => {
  const claim = (reward_code: string, need_sub_level: number) => () =>
    ask('/user/character/relationship/reward/claim', { reward_code, need_sub_level });
  expect(claim('gem_refund_2000', 85)).toThrow('Nothing to claim');
  bond.reach(expOfLevel(85));
  claim('gem_refund_2000', 85)();
  claim('pin_memory_1', 30)();
  expect(claim('gem_refund_2000', 85)).toThrow('claimed already');
  expect([gems(), bond.pinLimit]).toEqual([2010, 2500]);
});

test('content that fails pays once; a locked reward and a video without a picture of the user are refused', () => {
  const open = (path: `/${string}`, reward_code: string) => () =>
    ask(path, { reward_code, instance_id: 'i' });
  const letter = open('/relationship/reward/letter/get', 'letter_with_image_1');
  expect(letter).toThrow('not unlocked');
  bond.reach(expOfLevel(25));
  bond.failsContent = true;
  expect([letter(), letter(), letter()]).toMatchObject([1, 3, 3].map((status) => ({ letter: { status } })));
  expect(gems()).toBe(60);
  expect(open('/relationship/reward/romantic_moment/generate', 'romantic_moment_1')).toThrow('no picture');
});

test('gifts come from the stock first, count once for their key, and cost nothing when refused', () => {
  const flowers = (quantity: number, idempotency_key: string) => () =>
    ask('/user/character/relationship/gift/send_mixed', { gift_code: 'flower', quantity, idempotency_key });
  addToStock(user, 'flower', 3);
  expect(flowers(14, 'a')).toThrow('Not enough gems');
  flowers(5, 'b')();
  flowers(5, 'b')();
  expect([stockOf(user, 'flower'), gems(), bond.instance.exp]).toEqual([0, 8, 25]);
  const egg = { gift_code: 'gift_lucky_egg', quantity: 1, pay_mode: 'inventory' };
  expect(() => ask('/user/character/relationship/gift/send', egg)).toThrow('Not enough gifts');
});
