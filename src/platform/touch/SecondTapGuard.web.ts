import { isDroppedTap } from './doubleTap';

function onClick(event: PointerEvent): void {
  // A key or a script that presses a button is at no place.
  if (event.detail === 0 || !isDroppedTap(event.timeStamp, event.clientX, event.clientY)) return;
  // A browser counts the clicks of a mouse itself.
  if (event.pointerType === 'mouse' && event.detail === 1) return;
  event.stopPropagation();
  event.preventDefault();
}
window.addEventListener('click', onClick, true);

/** A browser needs no view for it. */
export { Fragment as SecondTapGuard } from 'react';
