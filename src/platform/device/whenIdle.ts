/**
 * Runs a task once the screen has nothing more urgent to do, or after so many milliseconds: a screen with
 * something moving on it may never be idle. Gives the function that calls it off.
 */
export function whenIdle(task: () => void, latest = 2000): () => void {
  // Not every browser can tell.
  if (typeof requestIdleCallback === 'undefined') {
    const timer = setTimeout(task, 1);
    return () => clearTimeout(timer);
  }
  const request = requestIdleCallback(() => {
    clearTimeout(timer);
    task();
  });
  // A phone takes the request's own `timeout`, but doesn't keep it.
  const timer = setTimeout(() => {
    cancelIdleCallback(request);
    task();
  }, latest);
  return () => {
    cancelIdleCallback(request);
    clearTimeout(timer);
  };
}
