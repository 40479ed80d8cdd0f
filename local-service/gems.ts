import { findUser, perUser, type ServiceUser } from './accounts/users';
import { nowInSeconds } from './clock';
import { todayOf } from './days';
import { codes, invalid, Refusal } from './endpoint';
import { shareWithCreator } from './wallet/coins';

/** The one ledger of gems. A balance is the sum of its bills, and only this file writes a bill. */

const FIRST_GEMS = 3000;
const DAILY_BLUE_GEMS = 30;

/** What gems go for, with the numbers that a bill tells it by. */
const costKinds = {
  message: 1,
  audio: 2,
  autoImage: 3,
  image: 4,
  autoVideo: 5,
  reel: 6,
  expiry: 7,
  roses: 10,
  testChat: 11,
  clovers: 12,
  inboxMessage: 14,
  polaroid: 15,
  world: 16,
} as const;

const gainKinds = { task: 1, refund: 3, allowance: 4, event: 9, relationship: 10, exchange: 11 } as const;

export interface Cost {
  kind: keyof typeof costKinds;
  /** What the history shows after the kind; as a rule the character's name. */
  title: string;
  /** Id of what was paid for, if it has one. */
  reference?: string | number;
  /** Whose character it was spent on: they get their share as coins. */
  creatorId?: string;
  scene?: 'story';
  gift?: 'flower' | 'gift_golden_egg';
}

export interface Gain {
  kind: keyof typeof gainKinds;
  title: string;
  reference?: string | number;
}

export interface Bill {
  readonly type: 'consume' | 'obtain';
  readonly consume_id: number;
  readonly obtain_id: number;
  readonly media_type: string;
  readonly biz_scene: string;
  readonly biz_id: string;
  readonly title: string;
  readonly updated_at: number;
  readonly blue_gem_change: number;
  readonly red_gem_change: number;
}

/** Red gems are kept until they are spent; blue ones last a day. */
export interface Gems {
  readonly red: number;
  readonly blue: number;
}

class Ledger {
  readonly bills: Bill[] = [];
  balance: Gems = { red: 0, blue: 0 };
  /** The day on which the blue gems were given. */
  private day = -Infinity;

  take(gems: Gems, { kind, title, reference, scene, gift }: Cost): Bill {
    const names = { consume_id: costKinds[kind], biz_scene: scene ?? '', media_type: gift ?? '' };
    return this.write('consume', gems, { ...names, title }, reference);
  }

  give(gems: Gems, { kind, title, reference }: Gain): Bill {
    return this.write('obtain', gems, { obtain_id: gainKinds[kind], title }, reference);
  }

  renewBlueGems(today: number): void {
    if (today <= this.day) return;
    this.day = today;
    this.take({ red: 0, blue: this.balance.blue }, { kind: 'expiry', title: 'Left from the day before' });
    this.give({ red: 0, blue: DAILY_BLUE_GEMS }, { kind: 'allowance', title: 'Daily blue gems' });
  }

  private write(
    type: Bill['type'],
    { red, blue }: Gems,
    fields: Partial<Bill> & Pick<Bill, 'title'>,
    reference: string | number = `bill_${this.bills.length + 1}`,
  ) {
    const bill: Bill = {
      type,
      consume_id: 0,
      obtain_id: 0,
      media_type: '',
      biz_scene: '',
      biz_id: String(reference),
      updated_at: nowInSeconds(),
      red_gem_change: red,
      blue_gem_change: blue,
      ...fields,
    };
    const sign = type === 'consume' ? -1 : 1;
    this.balance = { red: this.balance.red + sign * red, blue: this.balance.blue + sign * blue };
    if (red + blue > 0) this.bills.push(bill);
    return bill;
  }
}

const ledgers = perUser(() => {
  const ledger = new Ledger();
  ledger.give({ red: FIRST_GEMS, blue: 0 }, { kind: 'event', title: 'Welcome to Wexly' });
  return ledger;
});

function ledgerOf(user: ServiceUser): Ledger {
  const ledger = ledgers(user);
  ledger.renewBlueGems(todayOf(user));
  return ledger;
}

function requireWhole(amount: number): void {
  if (!Number.isSafeInteger(amount) || amount < 0) throw invalid('Invalid amount');
}

export const gemsOf = (user: ServiceUser): Gems => ledgerOf(user).balance;

/** The newest first. */
export const billsOf = (user: ServiceUser): Bill[] =>
  [...ledgerOf(user).bills].reverse().sort((a, b) => b.updated_at - a.updated_at);

/** For each bill, what takes the creator's share of it back. */
const shares = new WeakMap<Bill, () => void>();

/** Takes blue gems first. A shortage is refused and changes nothing. */
export function spendGems(user: ServiceUser, amount: number, cost: Cost): Bill {
  requireWhole(amount);
  const ledger = ledgerOf(user);
  const blue = Math.min(amount, ledger.balance.blue);
  const red = amount - blue;
  if (red > ledger.balance.red) throw new Refusal(codes.notEnoughGems, 'Not enough gems');
  const bill = ledger.take({ red, blue }, cost);
  const creator = findUser(cost.creatorId ?? '');
  if (creator && creator !== user && amount > 0) shares.set(bill, shareWithCreator(creator, amount));
  return bill;
}

/** Rewards are red gems. */
export function giveGems(user: ServiceUser, amount: number, gain: Gain): void {
  requireWhole(amount);
  ledgerOf(user).give({ red: amount, blue: 0 }, gain);
}

const refunded = new WeakSet<Bill>();

/** Gives back what `spendGems` took for something that then failed. A second time does nothing. */
export function refundGems(user: ServiceUser, bill: Bill): void {
  if (refunded.has(bill)) return;
  refunded.add(bill);
  shares.get(bill)?.();
  ledgerOf(user).give(
    { red: bill.red_gem_change, blue: bill.blue_gem_change },
    { kind: 'refund', title: `Refund: ${bill.title}`, reference: bill.biz_id },
  );
}

/** For tests and accounts to try: books what it takes to leave a user with so many gems of both colours. */
export function leaveWithGems(user: ServiceUser, amount: number): void {
  const { red, blue } = gemsOf(user);
  if (amount > red + blue) giveGems(user, amount - red - blue, { kind: 'event', title: 'A gift' });
  else spendGems(user, red + blue - amount, { kind: 'testChat', title: 'A long evening' });
}
