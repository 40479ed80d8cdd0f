import { nextMidnight } from '../days';
import { type Endpoints, forUser, page } from '../endpoint';
import { billsOf, gemsOf, giveGems, leaveWithGems } from '../gems';
import { addControls, userAt } from '../server/control';
import { addPages, plainPage } from '../server/pages';
import { checkInEndpoints } from './checkIn';
import { bookCoins, coinEntriesOf, coinsOf, takeCoins } from './coins';
import { noteDeed } from './deeds';
import { missionEndpoints } from './missions';
import { findWithdrawal, payoutEndpoints, settleWithdrawals } from './withdrawals';
import './samples';

export const walletEndpoints: Endpoints = {
  ...checkInEndpoints,
  ...missionEndpoints,
  ...payoutEndpoints,

  '/wallet/info': forUser(({ user }) => {
    settleWithdrawals(user);
    return {
      gem_amount: gemsOf(user).red,
      left_free_msg_amount: gemsOf(user).blue,
      has_inf_msg: false,
      next_refresh_time: nextMidnight(),
      coin_amount: coinsOf(user),
    };
  }),
  '/user/gem_bill_v2': forUser(({ user, body }) => {
    const bills = billsOf(user);
    return { list: page(bills, body.page, body.size), page: body.page ?? 0, total: bills.length };
  }),
  '/wallet/coin/exchange': forUser(({ user, body: { coin_exchange_amount: coins } }) => {
    settleWithdrawals(user);
    takeCoins(user, 'exchange', coins);
    giveGems(user, coins, { kind: 'exchange', title: `${coins} coins` });
    return { gem_amount: coins };
  }),
  '/subscription/wallet/coin/log': forUser(({ user, body: { page: number = 1, size = 10 } }) => {
    settleWithdrawals(user);
    const entries = coinEntriesOf(user)
      .filter(({ hundredths }) => hundredths !== 0)
      .sort((a, b) => b.at - a.at || b.id - a.id);
    const coin_logs = page(entries, number, size, 1).map(({ id, kind, hundredths, at, reference }) => {
      const withdrawal = findWithdrawal(user, reference);
      return {
        transaction_type: kind,
        amount: hundredths / 100,
        event_at: at,
        reference_id: id,
        reference_code: reference,
        withdraw_status: withdrawal?.status ?? '',
        description: withdrawal ? `(${withdrawal.account.method})` : '',
      };
    });
    return { coin_logs, current_page: number, total_pages: Math.ceil(entries.length / size) };
  }),
};

addPages({
  '/follow': () =>
    plainPage('Thank you', '<p>This stands in for one of our pages on the social networks.</p>'),
});

addControls({
  gems: ({ email, amount }) => leaveWithGems(userAt(email), amount),
  coins: ({ email, amount }) => bookCoins(userAt(email), 'income', amount),
  deed: ({ email, deed }) => noteDeed(userAt(email), deed),
});
