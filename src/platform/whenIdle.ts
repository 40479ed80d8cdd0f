/** Runs a task once the screen has nothing more urgent to do. Gives the function that calls it off. */
export function whenIdle(task: () => void): () => void {
  // Not every browser can tell.
  if (typeof requestIdleCallback === 'undefined') {
    const timer = setTimeout(task, 1);
    return () => clearTimeout(timer);
  }
  const request = requestIdleCallback(task);
  return () => cancelIdleCallback(request);
}
