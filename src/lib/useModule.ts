import { useEffect, useState } from 'react';
import { untilLoaded } from './untilLoaded';

/**
 * Code that is fetched once it is wanted, for parts that should be drawn the moment it has come: React lets what
 * a `Suspense` waits for stand back for up to a third of a second.
 */
export function useModule<Module>(wanted: boolean, load: () => Promise<Module>): Module | undefined {
  const [module, setModule] = useState<Module>();
  useEffect(() => {
    if (wanted) untilLoaded(load).then(setModule);
  }, [wanted, load]);
  return module;
}
