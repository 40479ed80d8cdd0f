import { useEffect, useState } from 'react';
import { DAY_MS } from '#/campaigns/formatting';

// Milliseconds; both belong to the ball. The device's clock alone decides.
export const MAY_BALL_ACTIVITY_START_TIME = Date.UTC(2026, 4, 15);
export const MAY_BALL_ACTIVITY_END_TIME = Date.UTC(2026, 5, 10, 23, 59, 59);

export const isMayBallActivityActive = (now = Date.now()): boolean =>
  MAY_BALL_ACTIVITY_START_TIME <= now && now <= MAY_BALL_ACTIVITY_END_TIME;

/** Milliseconds until the ball begins or is over; 0 once nothing will change any more. */
export function getMayBallActivityStatusChangeDelay(now = Date.now()): number {
  if (now < MAY_BALL_ACTIVITY_START_TIME) return MAY_BALL_ACTIVITY_START_TIME - now;
  return now <= MAY_BALL_ACTIVITY_END_TIME ? MAY_BALL_ACTIVITY_END_TIME - now + 1000 : 0;
}

/** Whether the May Ball runs, also on a screen that stays open across its start or end. */
export function useMayBallActivityActive(): boolean {
  const [isActive, setIsActive] = useState(isMayBallActivityActive);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    function check() {
      const now = Date.now();
      setIsActive(isMayBallActivityActive(now));
      const delay = getMayBallActivityStatusChangeDelay(now);
      // A timer of many weeks would fire at once.
      if (delay > 0) timer = setTimeout(check, Math.min(delay, DAY_MS));
    }
    check();
    return () => clearTimeout(timer);
  }, []);
  return isActive;
}
