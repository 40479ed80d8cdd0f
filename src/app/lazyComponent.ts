import { type ComponentType, lazy } from 'react';
import { untilLoaded } from '#/lib/untilLoaded';

/** A component whose code is fetched when it is first shown. It needs a `Suspense` around it. */
export function lazyComponent<Name extends string, Props>(
  load: () => Promise<{ [Key in Name]: ComponentType<Props> }>,
  name: Name,
): ComponentType<Props> {
  return lazy(async () => ({ default: (await untilLoaded(load))[name] })) as ComponentType<Props>;
}
