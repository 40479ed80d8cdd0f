import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';

const STOPS = ':is(a[href], button, input, textarea, select, [tabindex="0"]):not(:disabled, [tabindex="-1"])';

/** The open dialogs. */
const dialogs = new Set<HTMLElement>();

/** What stands later in the page lies in front. */
const isBehind = (element: Element, dialog: HTMLElement): boolean =>
  (dialog.compareDocumentPosition(element) & Node.DOCUMENT_POSITION_PRECEDING) !== 0;

/** Gives the keys to the dialog in front, if they would go to what lies behind it. */
function focusFrontDialog(): void {
  const at = document.activeElement;
  const shown = [...dialogs].filter((dialog) => dialog.getClientRects().length > 0);
  const front = shown.sort((one, other) => (isBehind(one, other) ? -1 : 1)).at(-1);
  if (at && front && isBehind(at, front)) front.focus({ preventScroll: true });
}

/** For what closes: the focus goes back to where it was, if that is still there and no dialog lies over it. */
export function giveFocusBack(before: Element | null): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  if (before instanceof HTMLElement) before.focus({ preventScroll: true });
  focusFrontDialog();
}

/**
 * A tap in a frame can open a dialog and give the frame the focus only afterwards. The keys would then go to
 * the frame, and Escape would not close the dialog.
 */
function takeFocusFromFrames(): void {
  // While the event runs the browser is still moving the focus, and would leave the keys with the frame.
  setTimeout(() => {
    if (document.activeElement instanceof HTMLIFrameElement) focusFrontDialog();
  });
}

/**
 * Moves the focus into a dialog when it opens, keeps it from the frames behind and the Tab key inside, and gives
 * the focus back when it closes.
 */
export function useDialogFocus(open: boolean): RefObject<View | null> {
  const ref = useRef<View>(null);
  useEffect(() => {
    const dialog = ref.current as unknown as HTMLElement | null;
    if (!open || !dialog) return;

    const before = document.activeElement;
    dialog.tabIndex = -1;
    dialog.style.outline = 'none';
    if (!dialog.contains(before)) dialog.focus({ preventScroll: true });
    dialogs.add(dialog);
    window.addEventListener('blur', takeFocusFromFrames);

    const keepInside = (event: KeyboardEvent) => {
      if (event.key !== 'Tab') return;
      const stops = [...dialog.querySelectorAll<HTMLElement>(STOPS)];
      const [first, last] = [stops[0], stops.at(-1)];
      const at = document.activeElement;
      const leaving = event.shiftKey ? at === first || at === dialog : at === last;
      if (!leaving && first) return;
      event.preventDefault();
      (event.shiftKey ? last : first)?.focus();
    };
    dialog.addEventListener('keydown', keepInside);

    return () => {
      dialog.removeEventListener('keydown', keepInside);
      dialogs.delete(dialog);
      const at = document.activeElement;
      const free = !at || at === document.body || dialog.contains(at);
      if (free) giveFocusBack(before);
    };
  }, [open]);
  return ref;
}
