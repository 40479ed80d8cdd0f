import type { ScrollView } from 'react-native';
import { takeOverTouch } from './takeOverTouch';

const SLOP = 6;
/** A drag this long turns the page. */
const TURNING_DRAG = 50;
/** A wheel, and more so a touchpad, reports one turn many times: a pause this long begins the next. */
const WHEEL_PAUSE_MS = 150;

export function pageByMouse(view: ScrollView): () => void {
  const column = view.getScrollableNode() as HTMLElement;
  const listening = new AbortController();
  const { signal } = listening;
  let drag: { startY: number; startScroll: number; page: number; isMoving: boolean } | undefined;
  let lastWheel = Number.NEGATIVE_INFINITY;
  /** The page that the column is gliding to. */
  let goal: number | undefined;

  const pageNow = () => goal ?? Math.round(column.scrollTop / column.clientHeight);

  function rest() {
    if (drag?.isMoving) return;
    goal = undefined;
    column.style.scrollSnapType = '';
  }

  function glideTo(page: number) {
    const { clientHeight, scrollHeight, scrollTop } = column;
    goal = Math.min(Math.max(page, 0), Math.round(scrollHeight / clientHeight) - 1);
    if (Math.abs(goal * clientHeight - scrollTop) < 1) rest();
    // Not "scrollTo", which the scroll views of the app replace by their own.
    else column.scroll({ top: goal * clientHeight, behavior: 'smooth' });
  }

  function turn(event: WheelEvent) {
    if (event.ctrlKey || event.deltaY === 0) return;
    event.preventDefault();
    if (event.timeStamp - lastWheel > WHEEL_PAUSE_MS) glideTo(pageNow() + Math.sign(event.deltaY));
    lastWheel = event.timeStamp;
  }

  function grab({ pointerType, button, clientY }: PointerEvent) {
    if (pointerType !== 'mouse' || button !== 0) return;
    drag = { startY: clientY, startScroll: column.scrollTop, page: pageNow(), isMoving: false };
  }

  function follow({ clientY }: PointerEvent) {
    if (!drag) return;
    if (!drag.isMoving) {
      if (Math.abs(clientY - drag.startY) < SLOP) return;
      drag.isMoving = true;
      column.style.scrollSnapType = 'none';
      takeOverTouch();
    }
    column.scrollTop = drag.startScroll + drag.startY - clientY;
  }

  function release({ clientY }: PointerEvent) {
    const ended = drag;
    drag = undefined;
    if (!ended?.isMoving) return;
    const way = ended.startY - clientY;
    glideTo(ended.page + (Math.abs(way) >= TURNING_DRAG ? Math.sign(way) : 0));
  }

  // The dragging itself ends scrolls too, and may say so late.
  const restAtPage = () => {
    const offPage =
      column.scrollTop - Math.round(column.scrollTop / column.clientHeight) * column.clientHeight;
    if (Math.abs(offPage) < 2) rest();
  };

  column.addEventListener('wheel', turn, { signal, passive: false });
  column.addEventListener('pointerdown', grab, { signal });
  column.addEventListener('scrollend', restAtPage, { signal });
  // Otherwise the browser would pick up the picture or mark the text under the mouse.
  for (const type of ['dragstart', 'selectstart']) {
    column.addEventListener(type, (event) => event.preventDefault(), { signal });
  }
  window.addEventListener('pointermove', follow, { signal });
  window.addEventListener('pointerup', release, { signal });
  window.addEventListener('pointercancel', release, { signal });
  return () => listening.abort();
}
