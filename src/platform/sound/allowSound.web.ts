/** A browser refuses sound before the first touch. */
export function allowSound(onAllowed: () => void): () => void {
  if (navigator.userActivation?.hasBeenActive) onAllowed();
  else window.addEventListener('click', onAllowed, { capture: true, once: true });
  return () => window.removeEventListener('click', onAllowed, { capture: true });
}
