import { useEffect, useState } from 'react';

/** Whether the analytics service has been started: that happens when the root layout is first shown. */
export function useQt(): { isInitialized: boolean } {
  const [isInitialized, setInitialized] = useState(false);
  useEffect(() => setInitialized(true), []);
  return { isInitialized };
}
