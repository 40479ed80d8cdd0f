import { useSyncExternalStore } from 'react';
import type { View } from 'react-native';
import type { WindowRect, WindowSize } from './appWindow';

/**
 * In a wide browser window the app stands in a column as wide as a phone: the page's body, which
 * public/index.html shapes. Sizes come from that column, never from the window around it.
 */
function measure(): WindowSize {
  return { width: document.body.clientWidth || window.innerWidth, height: window.innerHeight };
}

let current = measure();

export function getAppWindow(): WindowSize {
  const { width, height } = measure();
  if (width !== current.width || height !== current.height) current = { width, height };
  return current;
}

// Looked at only when it changes: a page that is being built would be laid out once more for each look.
window.addEventListener('resize', getAppWindow);

function subscribe(changed: () => void): () => void {
  window.addEventListener('resize', changed);
  return () => window.removeEventListener('resize', changed);
}

export const useAppWindow = (): WindowSize => useSyncExternalStore(subscribe, () => current);

export function measureInAppWindow(view: View | null, measured: (rect: WindowRect) => void): void {
  if (!view) return;
  const { x, y, width, height } = (view as unknown as HTMLElement).getBoundingClientRect();
  measured({ x: x - document.body.getBoundingClientRect().x, y, width, height });
}
