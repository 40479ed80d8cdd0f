/** @jest-environment node */

import { addUser, type ServiceUser } from '../accounts/users';
import { addMaterial } from '../chatMedia/materials';
import { DAY_MS, now, setClock } from '../clock';
import { moveOnByADay } from '../days';
import { billsOf, gemsOf, leaveWithGems, refundGems, spendGems } from '../gems';
import { roleCardEndpoints } from '../roleCards/endpoints';
import { bookCoins, coinsOf } from './coins';
import { noteDeed } from './deeds';
import { walletEndpoints } from './endpoints';
import { invitationEndpoints } from './invitations';
import { payeeOf } from './payees';

const endpoints = { ...walletEndpoints, ...invitationEndpoints, ...roleCardEndpoints };
const wait = (ms: number) => setClock(new Date(now() + ms).toISOString());

let user: ServiceUser;

// biome-ignore lint/suspicious/noExplicitAny: answers as they are sent
const call = (path: `/${string}`, body = {}, as = user): any =>
  endpoints[path]!.answer({ user: as, body, headers: {}, origin: '', signal: new AbortController().signal });

function gainOf(act: () => unknown, of = user): number {
  const before = gemsOf(of).red;
  act();
  return gemsOf(of).red - before;
}

beforeEach(() => {
  wait(1000);
  user = addUser('guest@wexly.test', true);
});

afterEach(() => {
  const sumOf = (colour: 'red' | 'blue') =>
    billsOf(user).reduce(
      (sum, bill) => sum + (bill.type === 'consume' ? -1 : 1) * bill[`${colour}_gem_change`],
      0,
    );
  expect({ red: sumOf('red'), blue: sumOf('blue') }).toEqual(gemsOf(user));
});

const cost = { kind: 'image', title: 'Odalys' } as const;

test('blue gems go first and are renewed; a shortage takes nothing; a refund comes once', () => {
  const bill = spendGems(user, 40, cost);
  expect(gemsOf(user)).toEqual({ red: 2990, blue: 0 });
  expect(() => spendGems(user, 2991, cost)).toThrow('Not enough gems');
  refundGems(user, bill);
  refundGems(user, bill);
  spendGems(user, 5, cost);
  expect(gemsOf(user)).toEqual({ red: 3000, blue: 25 });
  moveOnByADay(user);
  expect(gemsOf(user)).toEqual({ red: 3000, blue: 30 });
});

test('a creator gets 3 % of what others spend, unless it is refunded', () => {
  const creator = addUser('creator@wexly.test', true);
  for (const spender of [user, user, user, creator])
    spendGems(spender, 7, { ...cost, creatorId: creator.id });
  refundGems(user, spendGems(user, 300, { ...cost, creatorId: creator.id }));
  expect(coinsOf(creator)).toBe(0.63);
});

test.each([
  ['in a row', [1, 1, 1, 1, 1, 1, 1, 1], [50, 80, 80, 50, 50, 50, 130, 50]],
  ['with a missed day', [1, 2, 1], [50, 80, 50]],
])('check-ins %s', (_, gaps, gems) => {
  const gains = gaps.map((gap) => {
    const gain = gainOf(() => call('/checkin'));
    expect(() => call('/checkin')).toThrow('already');
    for (let day = 0; day < gap; day += 1) moveOnByADay(user);
    return gain;
  });
  expect(gains).toEqual(gems);
  expect(call('/checkin/new_user_info').is_new_user_check_in).toBe(false);
});

test('a mission pays when it is done, and once', () => {
  const claim = () => call('/activity/collect_gem', { channel: 17 });
  expect(claim).toThrow('not done');
  noteDeed(user, 'comment');
  expect(gainOf(claim)).toBe(10);
  expect(claim).toThrow('already');
});

test('only a video that is made after a role card with a picture fulfils its mission', () => {
  const film = () => addMaterial(user, { chatId: '1101', type: 'video' });
  const claim = () => call('/user/role_card_video/generate/bonus');
  film();
  call('/user/profile_card/set', { nickname: 'Robin', age: 30, role_pic: 'robin.png' });
  expect(claim).toThrow('not done');
  film();
  expect(gainOf(claim)).toBe(120);
});

test('an invitation pays both sides, within 48 hours', () => {
  const code = { invitation_code: call('/user/invitation/detail').invitation_code };
  wait(1000);
  const [guest, late] = [addUser('a@wexly.test'), addUser('b@wexly.test')];
  expect(gainOf(() => call('/user/invitation/enter', code, guest))).toBe(100);
  expect(() => call('/user/invitation/enter', code, guest)).toThrow('already');
  wait(2 * DAY_MS + 1000);
  expect(() => call('/user/invitation/enter', code, late)).toThrow('48 hours');
});

test.each([0, -3, 1.5, '12', 13])(
  'an exchange of %j out of 12.9 coins is refused',
  (coin_exchange_amount) => {
    leaveWithGems(user, 0);
    bookCoins(user, 'income', 12.9);
    expect(() => call('/wallet/coin/exchange', { coin_exchange_amount })).toThrow();
    expect([coinsOf(user), gemsOf(user).red]).toEqual([12.9, 0]);
  },
);

test('a withdrawal takes its coins at once, and a rejected one gives them back once', () => {
  const withdraw = (coin_amount: number) =>
    call('/subscription/tipalti/commission/withdraw', { coin_amount });
  bookCoins(user, 'income', 50_000);
  expect(() => withdraw(40_000)).toThrow('not active');
  payeeOf(user).account = { method: 'PayPal', address: 'a@b', isFailing: true };
  for (const coins of [39_999, 40_000.5, 50_001, 400_001]) expect(() => withdraw(coins)).toThrow();
  const reference_code = withdraw(40_000).commission_id;
  const detail = (as = user) =>
    call('/subscription/tipalti/commission/withdraw_detail', { reference_code }, as).commission;
  expect(detail()).toMatchObject({ status: 'Pending', fee_amount: 270, net_amount: 9730 });
  expect(() => detail(addUser('other@wexly.test'))).toThrow();
  expect(call('/wallet/info').coin_amount).toBe(10_000);
  wait(61_000);
  expect([detail().status, detail().status, call('/wallet/info').coin_amount]).toEqual([
    'Failed',
    'Failed',
    50_000,
  ]);
});
