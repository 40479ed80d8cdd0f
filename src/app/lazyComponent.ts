import { type ComponentType, lazy } from 'react';

const RETRY_MS = 3000;

/** Somebody waits for what is loaded here: without a connection it comes as soon as there is one. */
async function untilLoaded<Module>(load: () => Promise<Module>): Promise<Module> {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      console.warn('A part of the app could not be loaded, trying again:', error);
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    }
  }
}

/** A component whose code is fetched when it is first shown. It needs a `Suspense` around it. */
export function lazyComponent<Name extends string, Props>(
  load: () => Promise<{ [Key in Name]: ComponentType<Props> }>,
  name: Name,
): ComponentType<Props> {
  return lazy(async () => ({ default: (await untilLoaded(load))[name] })) as ComponentType<Props>;
}
