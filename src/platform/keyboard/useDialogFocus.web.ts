import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';

const STOPS = 'a[href], button, input, textarea, select, [tabindex="0"]';

/** The open dialogs, the one in front last. */
const dialogs: HTMLElement[] = [];

/**
 * A tap in a frame can open a dialog and give the frame the focus only afterwards. The keys would then go to
 * the frame, and Escape would not close the dialog.
 */
function takeFocusFromFrames(): void {
  // While the event runs the browser is still moving the focus, and would leave the keys with the frame.
  setTimeout(() => {
    const at = document.activeElement;
    const dialog = dialogs.at(-1);
    // What stands later in the page lies in front of the dialog.
    const isBehind = at && dialog && dialog.compareDocumentPosition(at) & Node.DOCUMENT_POSITION_PRECEDING;
    if (isBehind && at instanceof HTMLIFrameElement) dialog.focus({ preventScroll: true });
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
    dialogs.push(dialog);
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
      dialogs.splice(dialogs.indexOf(dialog), 1);
      const at = document.activeElement;
      const free = !at || at === document.body || dialog.contains(at);
      if (free && before instanceof HTMLElement) before.focus({ preventScroll: true });
    };
  }, [open]);
  return ref;
}
