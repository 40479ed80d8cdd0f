import { addControls, userAt } from '../control';
import { nextMidnight } from '../days';
import { type Endpoints, forUser, page } from '../endpoint';
import { billsOf, gemsOf, leaveWithGems } from '../gems';
import { coinsOf } from './coins';

export const walletEndpoints: Endpoints = {
  '/wallet/info': forUser(({ user }) => ({
    gem_amount: gemsOf(user).red,
    left_free_msg_amount: gemsOf(user).blue,
    has_inf_msg: false,
    next_refresh_time: nextMidnight(),
    coin_amount: coinsOf(user),
  })),
  '/user/gem_bill_v2': forUser(({ user, body }) => {
    const bills = billsOf(user);
    return { list: page(bills, body.page, body.size), page: body.page ?? 0, total: bills.length };
  }),
};

addControls({ gems: ({ email, amount }) => leaveWithGems(userAt(email), amount) });
