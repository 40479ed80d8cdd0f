import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';

const STOPS = 'a[href], button, input, textarea, select, [tabindex="0"]';

/**
 * Moves the focus into a dialog when it opens, keeps the Tab key inside it, and gives the focus back when it
 * closes.
 */
export function useDialogFocus(open: boolean): RefObject<View | null> {
  const ref = useRef<View>(null);
  useEffect(() => {
    const dialog = ref.current as unknown as HTMLElement | null;
    if (!open || !dialog) return;

    const before = document.activeElement;
    if (!dialog.contains(before)) {
      dialog.tabIndex = -1;
      dialog.style.outline = 'none';
      dialog.focus({ preventScroll: true });
    }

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
      const at = document.activeElement;
      const free = !at || at === document.body || dialog.contains(at);
      if (free && before instanceof HTMLElement) before.focus({ preventScroll: true });
    };
  }, [open]);
  return ref;
}
