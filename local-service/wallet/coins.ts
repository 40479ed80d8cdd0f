import { perUser, type ServiceUser } from '../accounts/users';
import { nowInSeconds } from '../clock';
import { invalid } from '../endpoint';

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

/**
 * Shares that follow each other within an hour are one entry: a statement shows whole coins only. Gives a way to
 * take the share back.
 */
export function shareWithCreator(creator: ServiceUser, gemsSpent: number): () => void {
  const entries = coinEntriesOf(creator);
  const last = entries.at(-1);
  if (last?.kind !== kinds.income || nowInSeconds() - last.at >= 3600) bookCoins(creator, 'income', 0);
  const entry = entries.at(-1)!;
  const hundredths = gemsSpent * CREATOR_PERCENT;
  entry.hundredths += hundredths;
  return () => {
    entry.hundredths -= hundredths;
  };
}

/** Takes whole coins that the user has; anything else is refused. */
export function takeCoins(
  user: ServiceUser,
  kind: 'exchange' | 'withdrawal',
  coins: number,
  reference = '',
): void {
  if (!Number.isSafeInteger(coins) || coins < 1) throw invalid('Invalid amount');
  if (coins > coinsOf(user)) throw invalid('Not enough coins');
  bookCoins(user, kind, -coins, reference);
}

export const coinsExchangedBy = (user: ServiceUser): number =>
  coinEntriesOf(user).reduce(
    (sum, { kind, hundredths }) => (kind === kinds.exchange ? sum - hundredths : sum),
    0,
  ) / 100;
