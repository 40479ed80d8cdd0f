const isField = (node: EventTarget | null): node is HTMLElement =>
  node instanceof HTMLInputElement || node instanceof HTMLTextAreaElement;

/** Between leaving a field and arriving in a frame, if that is one move. */
const MOVE_MS = 100;
/** A touch in a frame can lead to a field, and the frame gets the focus from that same touch only afterwards. */
const LATE_MS = 300;

/**
 * A frame can take the focus by script, and would hear what is typed into the page around it. So while somebody
 * types there, touches don't reach the frame: the first one ends the typing, and a finger's tap still goes on to the
 * frame. A frame that gets the focus all the same has stolen it. Gives the way to stop watching.
 */
export function guardTyping(frame: HTMLIFrameElement, onTheft: () => void): () => void {
  const watch = new AbortController();
  const { signal } = watch;
  let field: HTMLElement | undefined;
  let enteredAt = 0;
  let leftAt = Number.POSITIVE_INFINITY;

  function enter(target: EventTarget | null): void {
    if (target !== field) enteredAt = performance.now();
    field = isField(target) ? target : undefined;
    leftAt = Number.POSITIVE_INFINITY;
    frame.style.pointerEvents = field ? 'none' : '';
  }

  function leave({ relatedTarget }: FocusEvent): void {
    // Where the page itself moves the focus to is named. A frame that takes it is not.
    if (relatedTarget) field = undefined;
    // Else somebody has left for another window, and will type on.
    if (document.activeElement !== field) leftAt = performance.now();
    frame.style.pointerEvents = '';
  }

  function goOn({ key }: KeyboardEvent): void {
    if (key === 'Tab') field = undefined;
  }

  function endTyping(): void {
    field?.blur();
    field = undefined;
  }

  function look(): void {
    const robbed = field;
    // One that is gone from the screen has lost the focus without a word.
    if (!robbed?.getClientRects().length || document.activeElement !== frame) return;
    if (performance.now() - leftAt > MOVE_MS) return;
    if (performance.now() - enteredAt > LATE_MS) onTheft();
    // While the event runs the browser is still moving the focus, and would leave the keys with the frame.
    setTimeout(() => robbed.focus());
  }

  enter(document.activeElement);
  document.addEventListener('focusin', ({ target }) => enter(target), { signal });
  document.addEventListener('focusout', leave, { signal });
  document.addEventListener('keydown', goOn, { signal });
  frame.parentElement?.addEventListener('pointerup', endTyping, { signal });
  window.addEventListener('blur', look, { signal });
  document.addEventListener('visibilitychange', look, { signal });
  return () => watch.abort();
}
