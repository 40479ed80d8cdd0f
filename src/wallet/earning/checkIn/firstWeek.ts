/** The seven check-ins of a new user: what they pay, and how far the user has come. */
import { recordsOf } from '#/lib/shapes';
import type { CheckinRewardInfo } from '#/stores/types';
import type { CheckInInfo } from '#/wallet/types';

const DEFAULT_NEW_USER_CHECKIN_REWARDS = [50, 80, 80, 50, 50, 50, 130];
const DEFAULT_NEW_USER_CHECKIN_TOTAL_GEM_COUNT = 490;
const DAYS = DEFAULT_NEW_USER_CHECKIN_REWARDS.length;

/** The service's gems for each day, or ours where it names none. */
export function getNewUserCheckinRewards(info: CheckinRewardInfo | null): number[] {
  const named = recordsOf(info?.day_rewards).filter(({ gem_count }) => Number.isFinite(gem_count));
  const gemsByDay = new Map(named.map(({ day, gem_count }) => [day, gem_count]));
  return DEFAULT_NEW_USER_CHECKIN_REWARDS.map((gems, index) => gemsByDay.get(index + 1) ?? gems);
}

export function getNewUserCheckinTotalGemCount(info: CheckinRewardInfo | null, rewards: number[]): number {
  const total = info?.total_gem_count ?? 0;
  return Number.isFinite(total) && total > 0 ? total : rewards.reduce((sum, gems) => sum + gems);
}

export const getNewUserFirstCheckinGemCount = (info: CheckinRewardInfo | null): number =>
  getNewUserCheckinRewards(info)[0]!;

/** Every translation writes our own total, in digits. */
export const replaceCheckinTotalGemCount = (text: string, total: number): string =>
  text.replace(String(DEFAULT_NEW_USER_CHECKIN_TOTAL_GEM_COUNT), String(total));

export const isHighlightedCheckinReward = (amount: number, rewards: number[]): boolean =>
  amount > Math.min(...rewards);

export const daysDone = (info?: CheckInInfo): number => info?.date_list?.length ?? 0;

export const isNewUserMode = (info?: CheckInInfo): boolean =>
  !!info?.is_new_user_check_in && daysDone(info) < DAYS;

export interface Progress {
  todayIndex: number;
  canCheckIn: boolean;
}

/** Before today's check-in the next day to do is today; after it, the day just done. */
export function progressOf(info?: CheckInInfo): Progress {
  const isDone = !!info?.has_checkin_today;
  const index = daysDone(info) - (isDone ? 1 : 0);
  return { todayIndex: Math.max(0, Math.min(index, DAYS - 1)), canCheckIn: !isDone };
}
