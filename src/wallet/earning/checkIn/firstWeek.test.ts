import { getNewUserCheckinRewards, getNewUserCheckinTotalGemCount, progressOf } from './firstWeek';

test("the service's days stand over ours, where they make sense", () => {
  const days = [
    [7, 1],
    [7, 200],
    [8, 9],
    [0, 9],
    [2, Number.NaN],
    [3, 0],
  ] as const;
  const info = { day_rewards: days.map(([day, gem_count]) => ({ day, gem_count })), total_gem_count: 0 };
  const rewards = getNewUserCheckinRewards(info);
  expect(rewards).toEqual([50, 80, 0, 50, 50, 50, 200]);
  expect(getNewUserCheckinTotalGemCount(info, rewards)).toBe(480);
});

test.each([
  [0, false, 0],
  [0, true, 0],
  [3, true, 2],
  [6, false, 6],
  [9, false, 6],
])('with %i days done and today %s, today is cell %i', (days, has_checkin_today, todayIndex) => {
  expect(progressOf({ has_checkin_today, date_list: Array(days).fill('') }).todayIndex).toBe(todayIndex);
});
