import { perUser } from '../accounts/users';
import { todayOf } from '../days';
import { type Endpoints, forUser, invalid, Refusal, type UserCall } from '../endpoint';
import { giveGems } from '../gems';
import { addToStock } from '../relationship/gifts';
import { isEaster, takesPart } from './seasons';

const DAILY_LIMIT_REACHED = 4;
const ACTIVITY_OFFLINE = 5;

export const LUCKY_EGG = 'gift_lucky_egg';

interface Prize {
  reward_type: 'red_gem' | typeof LUCKY_EGG;
  reward_quantity: number;
}

const eggs = (reward_quantity: number): Prize => ({ reward_type: LUCKY_EGG, reward_quantity });

/** A campaign that gives each user these prizes every day, one after the other. */
function daily(code: string, title: string, prizes: Prize[]) {
  const takenBy = perUser(() => new Map<number, number>());

  function takenToday({ user, body }: UserCall): number {
    if (body.activity_code !== code) throw invalid('Unknown activity');
    if (!isEaster() || !takesPart(user)) throw new Refusal(ACTIVITY_OFFLINE, 'The activity is offline');
    return takenBy(user).get(todayOf(user)) ?? 0;
  }

  return {
    status: forUser((call) => ({ is_active: true, remaining_count: prizes.length - takenToday(call) })),
    take: forUser((call) => {
      const { user } = call;
      const taken = takenToday(call);
      const prize = prizes[taken];
      if (!prize) throw new Refusal(DAILY_LIMIT_REACHED, 'That was all for today');
      takenBy(user).set(todayOf(user), taken + 1);
      if (prize.reward_type === 'red_gem') giveGems(user, prize.reward_quantity, { kind: 'event', title });
      else addToStock(user, prize.reward_type, prize.reward_quantity);
      return prize;
    }),
  };
}

const smash = daily('easter_egg_smash', 'Daily Egg Smash', [
  { reward_type: 'red_gem', reward_quantity: 30 },
  eggs(2),
]);
const hunt = daily('easter_egg_hunt', 'Egg Hunt', [eggs(1), eggs(1), eggs(1)]);

export const easterEndpoints: Endpoints = {
  '/user/campaign/daily/status': smash.status,
  '/user/campaign/daily/draw': smash.take,
  '/user/campaign/collect/status': hunt.status,
  '/user/campaign/collect/claim': hunt.take,
};
