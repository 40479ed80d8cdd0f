const DOUBLE_TAP_MS = 300;

let closedAt = 0;

/** A browser counts the clicks of a mouse. Of a finger's taps it tells only the time. */
function dropSecond(event: PointerEvent): void {
  const isSecond =
    event.pointerType === 'touch' ? event.timeStamp - closedAt < DOUBLE_TAP_MS : event.detail > 1;
  if (!isSecond) return;
  event.stopPropagation();
  event.preventDefault();
}

export function dropSecondTap(): void {
  closedAt = performance.now();
  window.addEventListener('click', dropSecond, { capture: true, once: true });
}

export const secondTaps = {};
