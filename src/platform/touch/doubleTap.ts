/** From one tap of a double tap to the next, at most. */
const DOUBLE_TAP_MS = 400;
/** A finger comes down again so near, in points. What is farther away is meant by itself. */
const DOUBLE_TAP_REACH = 40;

let hasClosed = false;
let last = { time: 0, x: 0, y: 0 };

/** What was tapped is gone: the second tap of a double tap was meant for it, and must not reach what is there now. */
export function dropSecondTap(): void {
  hasClosed = true;
}

/** Is told of every tap, and gives whether it is to be dropped. */
export function isDroppedTap(time: number, x: number, y: number): boolean {
  const isSecond = time - last.time < DOUBLE_TAP_MS && Math.hypot(x - last.x, y - last.y) < DOUBLE_TAP_REACH;
  const isDropped = hasClosed && isSecond;
  hasClosed = false;
  last = { time, x, y };
  return isDropped;
}
