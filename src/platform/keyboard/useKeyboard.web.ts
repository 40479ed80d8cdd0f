import { useSyncExternalStore } from 'react';
import type { KeyboardSpace } from './useKeyboard';

/**
 * A browser does not tell of its keyboard. On a touch screen, what the page loses in height while somebody
 * types is the keyboard's; some browsers make the window smaller, others only what is seen of it.
 */
const isTyping = () => !!document.activeElement?.matches('input, textarea, [contenteditable]');

let current: KeyboardSpace = { keyboardHeight: 0, windowHeight: window.innerHeight };
let width = window.innerWidth;

function measure(): KeyboardSpace {
  const { innerWidth, innerHeight, visualViewport } = window;
  const covering = isTyping() && innerWidth === width && matchMedia('(pointer: coarse)').matches;
  width = innerWidth;
  const windowHeight = covering ? Math.max(innerHeight, current.windowHeight) : innerHeight;
  const seen = visualViewport?.scale === 1 ? visualViewport.height : innerHeight;
  const keyboardHeight = covering ? Math.round(windowHeight - seen) : 0;
  if (keyboardHeight !== current.keyboardHeight || windowHeight !== current.windowHeight) {
    current = { keyboardHeight, windowHeight };
  }
  return current;
}

function subscribe(changed: () => void): () => void {
  window.addEventListener('resize', changed);
  window.visualViewport?.addEventListener('resize', changed);
  return () => {
    window.removeEventListener('resize', changed);
    window.visualViewport?.removeEventListener('resize', changed);
  };
}

export const useKeyboard = (): KeyboardSpace => useSyncExternalStore(subscribe, measure);
