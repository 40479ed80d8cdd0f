import { nowInSeconds } from '../clock';
import { perUser, type ServiceUser } from '../users';

/** A creator's coins. They are counted in hundredths, so that no sum has a rounding error. */

const CREATOR_PERCENT = 3;

const kinds = { income: 1, exchange: 2, withdrawal: 3, refund: 4 } as const;

export interface CoinEntry {
  id: number;
  kind: (typeof kinds)[keyof typeof kinds];
  hundredths: number;
  at: number;
  /** The withdrawal that it belongs to. */
  reference: string;
}

export const coinEntriesOf = perUser((): CoinEntry[] => []);

export const coinsOf = (user: ServiceUser): number =>
  coinEntriesOf(user).reduce((sum, entry) => sum + entry.hundredths, 0) / 100;

export function bookCoins(user: ServiceUser, kind: keyof typeof kinds, coins: number, reference = ''): void {
  const entries = coinEntriesOf(user);
  const hundredths = Math.round(coins * 100);
  entries.push({ id: entries.length + 1, kind: kinds[kind], hundredths, at: nowInSeconds(), reference });
}

export function shareWithCreator(creator: ServiceUser, gemsSpent: number): void {
  if (gemsSpent > 0) bookCoins(creator, 'income', (gemsSpent * CREATOR_PERCENT) / 100);
}
