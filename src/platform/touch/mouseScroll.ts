import { takeOverTouch } from './takeOverTouch';

/**
 * For browsers. A finger pulls a row of cards along, a mouse does not: here it does. A row that snaps comes to
 * rest on the card that the swing leads to.
 */
const SLOP = 6;
/** How long a row would roll on with the speed it was let go at. */
const SWING_MS = 180;

interface Drag {
  row: HTMLElement;
  startX: number;
  startScroll: number;
  lastX: number;
  lastTime: number;
  /** Pixels per millisecond. */
  speed: number;
  moving: boolean;
}

let drag: Drag | undefined;

const canScroll = (element: HTMLElement) =>
  element.scrollWidth > element.clientWidth + 1 && /auto|scroll/.test(getComputedStyle(element).overflowX);

function findRow(target: EventTarget | null): HTMLElement | undefined {
  for (let at = target as HTMLElement | null; at && at !== document.body; at = at.parentElement) {
    if (at.matches('input, textarea')) return undefined;
    if (canScroll(at)) return at;
  }
  return undefined;
}

/** The place nearest to `wanted` where the row may rest: any place, or one with a card in the middle. */
function findRest(row: HTMLElement, wanted: number): number {
  const middle = (element: Element) => {
    const { left, width } = element.getBoundingClientRect();
    return left + width / 2;
  };
  const places = [...(row.firstElementChild?.children ?? [])]
    .filter((card) => getComputedStyle(card).scrollSnapAlign === 'center')
    .map((card) => row.scrollLeft + middle(card) - middle(row));
  const distance = (place: number) => Math.abs(place - wanted);
  return places.length > 0 ? places.sort((a, b) => distance(a) - distance(b))[0]! : wanted;
}

function release(): void {
  if (!drag) return;
  const { row, speed, moving, lastTime } = drag;
  drag = undefined;
  if (!moving) return;
  const swing = performance.now() - lastTime < 60 ? speed * SWING_MS : 0;
  // Not "scrollTo", which the scroll views of the app replace by their own.
  row.scroll({ left: findRest(row, row.scrollLeft - swing), behavior: 'smooth' });
  const snapAgain = () => {
    if (drag?.row !== row) row.style.scrollSnapType = row.dataset.snap ?? '';
  };
  row.addEventListener('scrollend', snapAgain, { once: true });
  // It may be at rest already.
  setTimeout(snapAgain, 600);
}

window.addEventListener('pointerdown', ({ pointerType, button, target, clientX }) => {
  const row = pointerType === 'mouse' && button === 0 ? findRow(target) : undefined;
  drag = row && {
    row,
    startX: clientX,
    startScroll: row.scrollLeft,
    lastX: clientX,
    lastTime: performance.now(),
    speed: 0,
    moving: false,
  };
});
window.addEventListener('pointermove', ({ clientX }) => {
  if (!drag) return;
  const { row, startX, startScroll, lastX, lastTime } = drag;
  if (!drag.moving) {
    // Whoever holds to talk has locked the pages around the button.
    if (Math.abs(clientX - startX) < SLOP || !canScroll(row)) return;
    drag.moving = true;
    row.dataset.snap ??= row.style.scrollSnapType;
    row.style.scrollSnapType = 'none';
    takeOverTouch();
  }
  const time = performance.now();
  drag.speed = (clientX - lastX) / Math.max(1, time - lastTime);
  drag.lastX = clientX;
  drag.lastTime = time;
  row.scrollLeft = startScroll - (clientX - startX);
});
window.addEventListener('pointerup', release);
window.addEventListener('pointercancel', release);
// Otherwise the browser would pick up the picture or mark the text under the mouse.
window.addEventListener('dragstart', (event) => drag && event.preventDefault());
window.addEventListener('selectstart', (event) => drag && event.preventDefault());
