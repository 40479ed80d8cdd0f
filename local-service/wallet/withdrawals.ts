import { perUser, type ServiceUser } from '../accounts/users';
import { nowInSeconds } from '../clock';
import { type Endpoints, forUser, invalid } from '../endpoint';
import { bookCoins, takeCoins } from './coins';
import { accountFields, PAYEE_FORM, type PayoutAccount, payeeOf } from './payees';

const COINS_PER_CENT = 4;
const FEWEST_COINS = 40_000;
const MOST_COINS = 400_000;
const REVIEW_SECONDS = 60;

interface Withdrawal {
  id: string;
  coins: number;
  account: PayoutAccount;
  at: number;
  status: 'Pending' | 'Paid' | 'Failed';
}

const withdrawalsOf = perUser((): Withdrawal[] => []);

let lastNumber = 100_000;

/** Ends the reviews whose time is up. Whatever reads a user's coins calls this first. */
export function settleWithdrawals(user: ServiceUser): void {
  for (const withdrawal of withdrawalsOf(user)) {
    if (withdrawal.status !== 'Pending' || nowInSeconds() < withdrawal.at + REVIEW_SECONDS) continue;
    withdrawal.status = withdrawal.account.isFailing ? 'Failed' : 'Paid';
    if (withdrawal.status === 'Failed') bookCoins(user, 'refund', withdrawal.coins, withdrawal.id);
  }
}

export const findWithdrawal = (user: ServiceUser, id: unknown): Withdrawal | undefined =>
  withdrawalsOf(user).find((withdrawal) => withdrawal.id === id);

/** Takes the coins at once; gives the withdrawal's id. */
export function withdraw(user: ServiceUser, coins: number, account = payeeOf(user).account): string {
  if (!account) throw invalid('The payout account is not active');
  if (!(coins >= FEWEST_COINS && coins <= MOST_COINS)) throw invalid('The amount is out of range');
  settleWithdrawals(user);
  const id = `WD${++lastNumber}`;
  takeCoins(user, 'withdrawal', coins, id);
  withdrawalsOf(user).push({ id, coins, account, at: nowInSeconds(), status: 'Pending' });
  return id;
}

function commissionOf({ id, coins, account, at, status }: Withdrawal) {
  const cents = Math.round(coins / COINS_PER_CENT);
  const fee = account.method === 'PayPal' ? 70 + Math.round(cents / 50) : 500;
  return {
    commission_id: id,
    coin_amount: coins,
    status,
    created_at: at,
    error_message: status === 'Failed' ? 'The account could not be verified.' : '',
    payment_method: account.method,
    payment_method_info: accountFields(account),
    net_amount: cents - fee,
    fee_amount: fee,
  };
}

function detailOf(user: ServiceUser) {
  const { isRegistered, account } = payeeOf(user);
  if (!isRegistered) return { status_text: 'NotRegistered', is_payable: false };
  return {
    payee_id: user.id,
    status_text: account ? 'Active' : 'Incomplete',
    is_payable: !!account,
    ...(account && { payment_method_type: account.method, payment_method_info: accountFields(account) }),
  };
}

export const payoutEndpoints: Endpoints = {
  '/subscription/tipalti/payee/my_detail': forUser(({ user }) => detailOf(user)),
  '/subscription/tipalti/payee/register': forUser(({ user }) => {
    payeeOf(user).isRegistered = true;
    return detailOf(user);
  }),
  '/subscription/tipalti/payee/supplier_hub_url': forUser(({ user, origin }) => {
    const { isRegistered, formKey } = payeeOf(user);
    if (!isRegistered) throw invalid('There is no payout account yet');
    return { setup_url: `${origin}${PAYEE_FORM}?key=${formKey}` };
  }),
  '/subscription/tipalti/commission/withdraw': forUser(({ user, body }) => ({
    commission_id: withdraw(user, body.coin_amount),
  })),
  '/subscription/tipalti/commission/withdraw_detail': forUser(({ user, body }) => {
    settleWithdrawals(user);
    const withdrawal = findWithdrawal(user, body.reference_code);
    if (!withdrawal) throw invalid('There is no such withdrawal');
    return { commission: commissionOf(withdrawal) };
  }),
};
