import type { ComponentType } from 'react';

export interface Demo {
  /** Also the page's address: "/gallery?demo=Buttons". */
  name: string;
  Component: ComponentType;
}

/** Every control of the kit in each of its states, one page for each family. */
export const demos: Demo[] = [];
