import { BackStack, type Opened } from './BackStack';
import { closeByHistory } from './closeByHistory';

/** A browser's modal window stays in sight, whichever page is in front. */
export const windowCovers = 'app';

const opened = new BackStack();
const putStepBelow = closeByHistory(opened);

/** Escape also ends the composing of a character; then it is no back press. */
let pressed = false;

function onKeyDown(event: KeyboardEvent): void {
  pressed = event.key === 'Escape' && !event.isComposing;
  // The browser would close a dialog of its own now, and the release would go on to what lies below.
  if (pressed && opened.front) event.preventDefault();
}

/**
 * In a browser the Escape key is a back button, too. It counts when it is released: text fields keep what goes
 * down to themselves, and an open modal window takes the release before it comes here.
 */
function onKeyUp(event: KeyboardEvent): void {
  if (event.key === 'Escape' && pressed) opened.press();
}

/** A window takes the key also while it fades out. It is meant for what lies in front by then. */
export function passBackOn(): void {
  opened.press();
}

export function addBackHandler(entry: Opened, modal = opened): () => void {
  window.addEventListener('keydown', onKeyDown, true);
  window.addEventListener('keyup', onKeyUp);
  putStepBelow();
  return modal.add(entry);
}
