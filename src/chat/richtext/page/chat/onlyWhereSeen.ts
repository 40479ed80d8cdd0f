import type { MouseEvent } from 'react';
import { opacityOf } from '#/chat/richtext/page/opacityOf';
import { scale } from '#/chat/richtext/page/scale';

/** Several times the design's: creators may dress these buttons, not spread them over the page. */
const GREATEST = 110;
const FAINTEST = 0.2;

const CONTROLS = 'button, textarea, input, select, summary, label, a, iframe';

/**
 * For what costs gems. A creator's style sheet can make any button as large as the page, or lay it unseen over another
 * one: such a press does nothing. One without a place comes from a keyboard or a screen reader.
 */
export const onlyWhereSeen =
  (pay: () => void) =>
  ({ currentTarget: button, detail, clientX, clientY }: MouseEvent<HTMLButtonElement>): void => {
    const place = button.getBoundingClientRect();
    const x = detail > 0 ? clientX : place.x + place.width / 2;
    const y = detail > 0 ? clientY : place.y + place.height / 2;
    // The point comes in whole pixels.
    const isIn = ({ left, right, top, bottom }: DOMRect, slack: number) =>
      x > left - slack && x < right + slack && y > top - slack && y < bottom + slack;
    const isOfItsSize = Math.max(place.width, place.height) <= scale(GREATEST) && isIn(place, 1);
    // Beside it are its own field and others like it, which a design may well join.
    const isAlone = ![...document.querySelectorAll(CONTROLS)].some(
      (control) => !control.parentElement?.contains(button) && isIn(control.getBoundingClientRect(), -1),
    );
    if (isOfItsSize && isAlone && opacityOf(button) > FAINTEST) pay();
  };
