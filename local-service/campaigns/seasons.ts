import { perUser, type ServiceUser } from '../accounts/users';
import { now } from '../clock';
import { addControls, userAt } from '../server/control';

export const BALL_START = Date.parse('2026-05-15T00:00:00Z');
export const BALL_END = Date.parse('2026-06-10T23:59:59Z');

export const isBall = (): boolean => BALL_START <= now() && now() <= BALL_END;

export const isEaster = (): boolean =>
  Date.parse('2026-04-01T00:00:00Z') <= now() && now() < Date.parse('2026-04-27T00:00:00Z');

const choiceOf = perUser(() => ({ isWaived: false }));

/** A test that is about something else has its user left out of banners, draws, eggs and drops. */
export const takesPart = (user: ServiceUser): boolean => !choiceOf(user).isWaived;

addControls({
  waive_seasons: ({ email }) => {
    choiceOf(userAt(email)).isWaived = true;
  },
});
