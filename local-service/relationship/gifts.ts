import { perUser, type ServiceUser } from '../accounts/users';
import { type Endpoints, forUser, invalid, Refusal, type UserCall } from '../endpoint';
import { type Cost, spendGems } from '../gems';
import { addSample } from '../samples';
import { addControls, userAt } from '../server/control';
import { bondIn, type Rise } from './Bond';

const EXP_OF_A_GIFT = 5;
const MOST_AT_ONCE = 500;
const NOT_IN_STOCK = 16;

/** How the ledger books the gifts that can be bought, for a gem each. */
const prices = new Map<string, Pick<Cost, 'kind' | 'gift'>>([
  ['rel_valentine_rose', { kind: 'roses' }],
  ['flower', { kind: 'roses', gift: 'flower' }],
  ['gift_golden_egg', { kind: 'clovers', gift: 'gift_golden_egg' }],
]);

const giftsOf = perUser(() => ({ stock: new Map<string, number>(), sent: new Map<string, Rise>() }));

export const stockOf = (user: ServiceUser, code: string): number => giftsOf(user).stock.get(code) ?? 0;

export function addToStock(user: ServiceUser, code: string, quantity: number): void {
  giftsOf(user).stock.set(code, stockOf(user, code) + quantity);
}

/** Takes `fromStock` of the gifts out of the stock, and pays for the others. */
function send(call: UserCall, fromStock: number): Rise {
  const { user, body } = call;
  const { gift_code, quantity } = body;
  const bond = bondIn(call);
  if (!Number.isInteger(quantity) || quantity < 1 || quantity > MOST_AT_ONCE)
    throw invalid('Invalid quantity');
  if (fromStock > stockOf(user, gift_code)) throw new Refusal(NOT_IN_STOCK, 'Not enough gifts');
  if (quantity > fromStock) {
    const price = prices.get(gift_code);
    if (!price) throw invalid('This gift cannot be bought');
    const { name, creator } = bond.character;
    spendGems(user, quantity - fromStock, { ...price, title: name, creatorId: creator });
  }
  addToStock(user, gift_code, -fromStock);
  return bond.grow(quantity * EXP_OF_A_GIFT);
}

export const giftEndpoints: Endpoints = {
  '/user/character/relationship/gift/send': forUser((call) => {
    const { pay_mode, quantity } = call.body;
    if (!['direct', 'inventory'].includes(pay_mode)) throw invalid('Invalid pay_mode');
    return send(call, pay_mode === 'inventory' ? quantity : 0);
  }),
  '/user/character/relationship/gift/send_mixed': forUser((call) => {
    const { idempotency_key, gift_code, quantity } = call.body;
    if (!idempotency_key) throw invalid('Invalid idempotency_key');
    const { sent } = giftsOf(call.user);
    const rise = sent.get(idempotency_key) ?? send(call, Math.min(quantity, stockOf(call.user, gift_code)));
    sent.set(idempotency_key, rise);
    return rise;
  }),
  '/user/character/relationship/gift/inventory': forUser(({ user, body: { gift_code } }) => ({
    items: [{ gift_code, quantity: stockOf(user, gift_code) }],
  })),
};

addSample((demo) => {
  addToStock(demo, 'gift_lucky_egg', 5);
  addToStock(demo, 'flower', 3);
});

addControls({ gifts: ({ email, code, quantity }) => addToStock(userAt(email), code, quantity) });
