import type { ComponentType } from 'react';
import { ButtonsDemo } from './ButtonsDemo';
import { DialogsDemo } from './DialogsDemo';
import { DrawersDemo } from './DrawersDemo';
import { IconsDemo } from './IconsDemo';
import { InputsDemo } from './InputsDemo';
import { SlidersAndTextsDemo } from './SlidersAndTextsDemo';
import { ToastsDemo } from './ToastsDemo';

export interface Demo {
  /** Also the page's address: "/gallery?demo=Buttons". */
  name: string;
  Component: ComponentType;
}

/** Every control of the kit in each of its states, one page for each family. */
export const demos: Demo[] = [
  { name: 'Dialogs', Component: DialogsDemo },
  { name: 'Drawers', Component: DrawersDemo },
  { name: 'Buttons', Component: ButtonsDemo },
  { name: 'Icons', Component: IconsDemo },
  { name: 'Inputs', Component: InputsDemo },
  { name: 'Toasts', Component: ToastsDemo },
  { name: 'Sliders and texts', Component: SlidersAndTextsDemo },
];
