import { useEffect, useState } from 'react';

/** False until so many milliseconds after the component was drawn, for what must not be there at once. */
export function useLater(delay: number): boolean {
  const [reached, setReached] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setReached(true), delay);
    return () => clearTimeout(timer);
  }, [delay]);
  return reached;
}
