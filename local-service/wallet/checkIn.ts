import { perUser, type ServiceUser } from '../accounts/users';
import { isBall } from '../campaigns/seasons';
import { DAY_MS, now } from '../clock';
import { todayOf } from '../days';
import { type Endpoints, forUser, invalid } from '../endpoint';
import { giveGems } from '../gems';
import { addToStock } from '../relationship/gifts';
import { addControls, userAt } from '../server/control';

const DAILY_GEMS = 50;
const BALL_FLOWERS = 10;
const FIRST_WEEK_GEMS = [50, 80, 80, 50, 50, 50, 130];

const checkInsOf = perUser(() => ({
  lastDay: -Infinity,
  /** The days in a row on which a new user came. */
  firstWeek: [] as number[],
  isWeekWaived: false,
}));

/** The seven days can be begun in an account's first week. The last one ends them, and so does a missed one. */
function isInFirstWeek(user: ServiceUser): boolean {
  const { firstWeek, isWeekWaived } = checkInsOf(user);
  if (isWeekWaived || firstWeek.length === FIRST_WEEK_GEMS.length) return false;
  const last = firstWeek.at(-1);
  return last === undefined ? now() - user.record.created_at * 1000 < 7 * DAY_MS : todayOf(user) - last <= 1;
}

function infoOf(user: ServiceUser) {
  const { lastDay, firstWeek } = checkInsOf(user);
  const today = todayOf(user);
  const daysBefore = firstWeek.filter((day) => day < today).length;
  return {
    has_checkin_today: lastDay >= today,
    give_gem_count: (isInFirstWeek(user) && FIRST_WEEK_GEMS[daysBefore]) || DAILY_GEMS,
  };
}

export const checkInEndpoints: Endpoints = {
  '/checkin/info': forUser(({ user }) => infoOf(user)),
  '/checkin/new_user_info': forUser(({ user }) => ({
    ...infoOf(user),
    is_new_user_check_in: isInFirstWeek(user),
    date_list: checkInsOf(user).firstWeek.map((day) => new Date(day * DAY_MS).toISOString().slice(0, 10)),
  })),
  '/checkin': forUser(({ user }) => {
    const { has_checkin_today, give_gem_count } = infoOf(user);
    if (has_checkin_today) throw invalid('You have checked in today already');
    const checkIns = checkInsOf(user);
    checkIns.lastDay = todayOf(user);
    if (isInFirstWeek(user)) checkIns.firstWeek.push(checkIns.lastDay);
    giveGems(user, give_gem_count, { kind: 'task', title: 'Daily check-in' });
    if (isBall()) addToStock(user, 'flower', BALL_FLOWERS);
  }),
};

addControls({
  waive_first_week: ({ email }) => {
    checkInsOf(userAt(email)).isWeekWaived = true;
  },
});
