import { getWinnerBadgeSource, getWinnerBadgeType } from './winnerBadge';

test.each([
  [['weekly_winner', 'event_winner'], 'event_winner'],
  [['verified_social_star', 'weekly_winner'], 'weekly_winner'],
  [['may_ball_king', 'event_winner', 'may_ball_queen'], 'may_ball_queen'],
  [['something else'], undefined],
  [undefined, undefined],
])('of %j the name bears %s', (badges, winner) => {
  expect(getWinnerBadgeType(badges)).toBe(winner);
});

test('a title of the ball has no picture and hides every other badge', () => {
  expect(getWinnerBadgeSource(['event_winner', 'may_ball_king'])).toBeUndefined();
  expect(getWinnerBadgeSource(['event_winner'])).toBeDefined();
});
