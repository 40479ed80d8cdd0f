const handlers: (() => boolean)[] = [];

/** Escape also ends the composing of a character; then it is no back press. */
let pressed = false;

function onKeyDown(event: KeyboardEvent): void {
  pressed = event.key === 'Escape' && !event.isComposing;
}

/**
 * In a browser the Escape key is the back button. It counts when it is released: text fields keep what goes
 * down to themselves, and an open modal window takes the release before it comes here.
 */
function onKeyUp(event: KeyboardEvent): void {
  if (event.key === 'Escape' && pressed) [...handlers].reverse().some((handler) => handler());
}

export function addBackHandler(handler: () => boolean): () => void {
  // An entry of its own, so that adding the same function twice gives two places in the stack.
  const entry = () => handler();
  handlers.push(entry);
  window.addEventListener('keydown', onKeyDown, true);
  window.addEventListener('keyup', onKeyUp);
  return () => {
    const place = handlers.indexOf(entry);
    if (place >= 0) handlers.splice(place, 1);
  };
}
