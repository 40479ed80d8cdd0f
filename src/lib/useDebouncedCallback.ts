import { type DependencyList, useEffect, useMemo, useRef } from 'react';

interface Debounced<Arguments extends unknown[]> {
  (...given: Arguments): void;
  cancel: () => void;
}

/**
 * Of a burst of calls only the last one runs, `delay` milliseconds after it. The function stays the same until
 * the delay or a dependency changes; then, and when its screen closes, a waiting call is dropped.
 */
export function useDebouncedCallback<Arguments extends unknown[]>(
  callback: (...given: Arguments) => void,
  delay: number,
  dependencies: DependencyList = [],
): Debounced<Arguments> {
  const latest = useRef(callback);
  useEffect(() => {
    latest.current = callback;
  });

  const run = useMemo(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const debounced = (...given: Arguments) => {
      clearTimeout(timer);
      timer = setTimeout(() => latest.current(...given), delay);
    };
    debounced.cancel = () => clearTimeout(timer);
    return debounced;
  }, [delay, ...dependencies]);

  useEffect(() => run.cancel, [run]);
  return run;
}
