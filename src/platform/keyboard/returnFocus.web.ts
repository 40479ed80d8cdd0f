import { giveFocusBack } from './useDialogFocus.web';

/** Later than the window's own animation, by which its content goes from the page. */
const GONE_MS = 100;

/**
 * For a window of the platform: gives a function that returns the focus to where it is now, unless it has gone on. The
 * window itself looks only after its content has taken the focus, and returns it to what is no longer there.
 */
export function rememberFocus(): () => void {
  const before = document.activeElement;
  return () => {
    setTimeout(() => {
      const isFree = !document.activeElement || document.activeElement === document.body;
      if (isFree) giveFocusBack(before);
    }, GONE_MS);
  };
}
