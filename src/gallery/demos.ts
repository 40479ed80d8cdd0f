/*
 * Gathers the gallery's pages into one list that pairs a name with a component. The list holds the
 * components themselves, not rendered elements, so importing it loads every page's module but
 * renders none. A new page needs an import and an entry here.
 */
import type { ComponentType } from 'react';
import { AnimationsDemo } from './AnimationsDemo';
import { BackgroundsDemo } from './BackgroundsDemo';
import { ButtonsDemo } from './ButtonsDemo';
import { ConversationDemo } from './ConversationDemo';
import { DialogsDemo } from './DialogsDemo';
import { DrawersDemo } from './DrawersDemo';
import { HeadersDemo } from './HeadersDemo';
import { HtmlCharacterDemo } from './HtmlCharacterDemo';
import { IconsDemo } from './IconsDemo';
import { InputsDemo } from './InputsDemo';
import { LongFormDemo } from './LongFormDemo';
import { PickerDemo } from './PickerDemo';
import { RowsDemo } from './RowsDemo';
import { SharingDemo } from './SharingDemo';
import { SkeletonsDemo } from './SkeletonsDemo';
import { SlidersAndTextsDemo } from './SlidersAndTextsDemo';
import { ToastsDemo } from './ToastsDemo';
import { TooltipsAndMenusDemo } from './TooltipsAndMenusDemo';
import { WebViewDemo } from './WebViewDemo';

/**
 * Names have to be unique, since a page is addressed by its name alone. Some contain spaces, which
 * must be encoded in a query: "Long form" becomes "Long%20form".
 */
interface Demo {
  /** Also the page's address: "/gallery?demo=Buttons". */
  name: string;
  /**
   * ComponentType without an argument means no props, so a page must be able to render by itself
   * and keep its state inside. The capital letter lets the field be destructured and used directly
   * as a JSX tag; a lowercase name would be taken for a built-in element.
   */
  Component: ComponentType;
}

/** Every control of the kit in each of its states, one page for each family. */
export const demos: Demo[] = [
  { name: 'Conversation', Component: ConversationDemo },
  { name: 'Dialogs', Component: DialogsDemo },
  { name: 'Drawers', Component: DrawersDemo },
  { name: 'Buttons', Component: ButtonsDemo },
  { name: 'Icons', Component: IconsDemo },
  { name: 'Inputs', Component: InputsDemo },
  { name: 'Long form', Component: LongFormDemo },
  { name: 'Toasts', Component: ToastsDemo },
  { name: 'Sharing and viewers', Component: SharingDemo },
  { name: 'Sliders and texts', Component: SlidersAndTextsDemo },
  { name: 'Backgrounds', Component: BackgroundsDemo },
  { name: 'Headers', Component: HeadersDemo },
  { name: 'Picker and cropper', Component: PickerDemo },
  { name: 'Rows', Component: RowsDemo },
  { name: 'Web view', Component: WebViewDemo },
  { name: 'HTML character', Component: HtmlCharacterDemo },
  { name: 'Skeletons', Component: SkeletonsDemo },
  { name: 'Tooltips and menus', Component: TooltipsAndMenusDemo },
  { name: 'Animations', Component: AnimationsDemo },
];
