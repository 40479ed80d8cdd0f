const seconds = (instant: string) => Date.parse(instant) / 1000;

const VALENTINE_ANIMATION_PHASE1_END = seconds('2026-02-13T23:59:59Z');
const VALENTINE_ANIMATION_PHASE2_START = seconds('2026-02-14T00:00:00Z');
const VALENTINE_ANIMATION_PHASE2_END = seconds('2026-02-14T23:59:59Z');
const VALENTINE_ANIMATION_PHASE3_START = seconds('2026-02-21T00:00:00Z');
export const VALENTINE_ANIMATION_PHASE3_END = seconds('2026-02-21T23:59:59Z');

/** All the time before Valentine's Day, the day itself, and a closing day one week later. */
export function getValentinePhase(now = Date.now() / 1000): 1 | 2 | 3 | undefined {
  if (now <= VALENTINE_ANIMATION_PHASE1_END) return 1;
  if (VALENTINE_ANIMATION_PHASE2_START <= now && now <= VALENTINE_ANIMATION_PHASE2_END) return 2;
  return VALENTINE_ANIMATION_PHASE3_START <= now && now <= VALENTINE_ANIMATION_PHASE3_END ? 3 : undefined;
}
