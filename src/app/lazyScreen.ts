import type { ComponentType } from 'react';
import { lazyComponent } from './lazyComponent';

/** For a navigator's table of pages: `lazyScreen(() => import('#/…/TempPage'), 'TempPage')`. */
export function lazyScreen<Name extends string, Props>(
  load: () => Promise<{ [Key in Name]: ComponentType<Props> }>,
  name: Name,
): () => ComponentType<Props> {
  const Screen = lazyComponent(load, name);
  return () => Screen;
}
