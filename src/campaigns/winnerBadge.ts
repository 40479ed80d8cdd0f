import type { ImageRequireSource } from 'react-native';

export const MAY_BALL_KING_BADGE = 'may_ball_king';
export const MAY_BALL_QUEEN_BADGE = 'may_ball_queen';

/** Pictures of the badges, the worthiest first. The titles of the ball have none. */
const pictures: Record<string, ImageRequireSource> = {
  event_winner: require('#/assets/images/badges/event_winner.png'),
  weekly_winner: require('#/assets/images/badges/weekly_winner.png'),
  verified_social_star: require('#/assets/images/badges/verified_social_star.png'),
};

type Badges = readonly unknown[] | null | undefined;

/** The one badge that a character's name bears. A title of the ball wins, the latest of them; then the worthiest. */
export function getWinnerBadgeType(badges: Badges): string | undefined {
  const title = badges?.findLast((badge) => badge === MAY_BALL_KING_BADGE || badge === MAY_BALL_QUEEN_BADGE);
  return (title as string | undefined) ?? Object.keys(pictures).find((badge) => badges?.includes(badge));
}

export const getWinnerBadgeSource = (badges: Badges): ImageRequireSource | undefined =>
  pictures[getWinnerBadgeType(badges) ?? ''];
