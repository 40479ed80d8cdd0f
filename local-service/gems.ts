import { codes, Refusal } from './endpoint';
import { perUser, type ServiceUser } from './users';

const FIRST_GEMS = 3000;

/** What a user can spend. */
export const gemsOf = perUser(() => ({ amount: FIRST_GEMS }));

export function spendGems(user: ServiceUser, amount: number): void {
  const gems = gemsOf(user);
  if (gems.amount < amount) throw new Refusal(codes.notEnoughGems, 'Not enough gems');
  gems.amount -= amount;
}
