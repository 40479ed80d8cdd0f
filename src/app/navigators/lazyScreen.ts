import type { ComponentType } from 'react';
import { lazyComponent } from '#/app/lazyComponent';

interface LazyScreen<Props> {
  (): ComponentType<Props>;
  /** Fetches the page's code before anybody opens it: then it is drawn at once. */
  loadAhead: () => Promise<void>;
}

/** For a navigator's table of pages: `lazyScreen(() => import('#/…/TempPage'), 'TempPage')`. */
export function lazyScreen<Name extends string, Props>(
  load: () => Promise<{ [Key in Name]: ComponentType<Props> }>,
  name: Name,
): LazyScreen<Props> {
  const Later = lazyComponent(load, name);
  let loaded: ComponentType<Props> | undefined;
  // A page stays the same component for as long as it may be open.
  let Screen: ComponentType<Props> | undefined;
  const getScreen = () => {
    Screen ??= loaded ?? Later;
    return Screen;
  };
  const loadAhead = async () => {
    loaded = (await load())[name];
  };
  return Object.assign(getScreen, { loadAhead });
}
