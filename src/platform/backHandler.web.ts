const handlers: (() => boolean)[] = [];

/** In a browser the Escape key is the back button. */
function onKeyDown(event: KeyboardEvent): void {
  // Escape also ends the composing of a character and closes the browser's own lists.
  if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented) return;
  if (handlers.toReversed().some((handler) => handler())) event.preventDefault();
}

export function addBackHandler(handler: () => boolean): () => void {
  // An entry of its own, so that adding the same function twice gives two places in the stack.
  const entry = () => handler();
  if (handlers.length === 0) window.addEventListener('keydown', onKeyDown);
  handlers.push(entry);
  return () => {
    const place = handlers.indexOf(entry);
    if (place >= 0) handlers.splice(place, 1);
    if (handlers.length === 0) window.removeEventListener('keydown', onKeyDown);
  };
}
