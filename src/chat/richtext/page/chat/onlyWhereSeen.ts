import type { MouseEvent } from 'react';
import { opacityOf } from '#/chat/richtext/page/opacityOf';
import { scale } from '#/chat/richtext/page/scale';

/** The side of a square. A button may also be as wide as the page and less high: only not spread over all of it. */
const GREATEST = 160;
const FAINTEST = 0.2;
/** What a style sheet adds around a button for the finger counts as the button. */
const MARGIN = 10;

/** The page's own beside the list: a long message goes on unseen beneath them, with all that is in it. */
const CONTROLS = ':is(button, textarea):not(.chat-list-container *)';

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
    const isIn = ({ left, right, top, bottom }: DOMRect, slack: number) =>
      x > left - slack && x < right + slack && y > top - slack && y < bottom + slack;
    const isOfItsSize = place.width * place.height <= scale(GREATEST) ** 2 && isIn(place, MARGIN);
    // Beside it are its own field and others like it, which a design may well join.
    const isAlone = ![...document.querySelectorAll(CONTROLS)].some(
      (control) => !control.parentElement?.contains(button) && isIn(control.getBoundingClientRect(), -1),
    );
    if (isOfItsSize && isAlone && opacityOf(button) > FAINTEST) pay();
  };
