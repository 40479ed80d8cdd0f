/** Sizes in points, times in milliseconds. */
export const PULL_REFRESH_CONFIG = {
  ARROW_INITIAL_OFFSET: -20,
  /** A pull this long starts a refresh when it is let go. */
  TRIGGER_THRESHOLD: 50,
  /** Where the feed waits while the refresh runs. */
  RESTING_POSITION: 50,
  MAX_PULL_DISTANCE: 100,
  HORIZONTAL_PAN_TOLERANCE: 10,
  ANIMATION_DURATION: 600,
  ROTATION_ANGLE: 180,
  /** A feed scrolled no further than this is at its top. */
  TOP_BOUNDARY: 5,
  MIN_PULL_DISTANCE: 5,
} as const;

const { HORIZONTAL_PAN_TOLERANCE, MIN_PULL_DISTANCE, TOP_BOUNDARY } = PULL_REFRESH_CONFIG;

const SIDEWAYS_START = 5;
const LONGEST_PULL = 200;

interface Touch {
  /** How far the finger has moved from where it touched. */
  dx: number;
  dy: number;
  scrollPosition: number;
  /** It touched something that scrolls sideways, which then keeps its own gesture. */
  inSidewaysScroller: boolean;
}

export const isAtTop = (scrollPosition: number): boolean => scrollPosition <= TOP_BOUNDARY;

/** Whether the pull takes over a touch from what lies under the finger. */
export function claimsTouch({ dx, dy, scrollPosition, inSidewaysScroller }: Touch): boolean {
  const isSideways = Math.abs(dx) > SIDEWAYS_START && Math.abs(dy) < SIDEWAYS_START;
  if (isSideways) return !inSidewaysScroller;
  return isAtTop(scrollPosition) && dy > MIN_PULL_DISTANCE && Math.abs(dx) < HORIZONTAL_PAN_TOLERANCE;
}

/** How far the feed follows a finger that has moved down: the further, the slower. */
export const dampPull = (distance: number): number =>
  distance > 0 ? Math.min(distance / (1 + distance / 400), LONGEST_PULL) : 0;
