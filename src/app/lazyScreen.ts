import { type ComponentType, lazy } from 'react';

const RETRY_MS = 3000;

/** A page is opened by a person who waits for it: without a connection it comes as soon as there is one. */
async function untilLoaded<Module>(load: () => Promise<Module>): Promise<Module> {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      console.warn('A page could not be loaded, trying again:', error);
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    }
  }
}

/** A page whose code is fetched when it is first opened: `lazyScreen(() => import('#/…/TempPage'), 'TempPage')`. */
export function lazyScreen<Name extends string, Props>(
  load: () => Promise<{ [Key in Name]: ComponentType<Props> }>,
  name: Name,
): () => ComponentType<Props> {
  const Screen = lazy(async () => ({ default: (await untilLoaded(load))[name] }));
  return () => Screen as ComponentType<Props>;
}
