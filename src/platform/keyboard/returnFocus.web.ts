import { giveFocusBack } from './useDialogFocus.web';

/** Later than the window's own animation, by which its content goes from the page. */
const GONE_MS = 100;

/**
 * For a window of the platform: gives a function that returns the focus to where it is now, unless it has gone on. The
 * window itself looks only after its content has taken the focus, and returns it to what is no longer there.
 */
export function rememberFocus(): () => void {
  const before = document.activeElement;
  const giveBack = () => {
    const at = document.activeElement;
    if (!at || at === document.body) giveFocusBack(before);
    // On a slow machine the window's content may still be there, and have it.
    else at.addEventListener('blur', () => setTimeout(() => at.isConnected || giveBack()), { once: true });
  };
  return () => {
    setTimeout(giveBack, GONE_MS);
  };
}
