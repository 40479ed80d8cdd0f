/** The browser still sends a click when the finger lifts. */
export function takeOverTouch(): void {
  const swallow = (event: MouseEvent) => {
    event.stopPropagation();
    event.preventDefault();
  };
  window.addEventListener('click', swallow, { capture: true, once: true });
  // Not every touch ends in a click; the next one must not suffer for it.
  const forget = () => window.removeEventListener('click', swallow, { capture: true });
  window.addEventListener('pointerdown', forget, { capture: true, once: true });
}
