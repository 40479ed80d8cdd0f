import { useKeyboardState } from 'react-native-keyboard-controller';
import { useAppWindow } from '#/platform/drawing/appWindow';

export interface KeyboardSpace {
  /** What the keyboard covers from the window's lower edge, the bottom inset included; 0 while it is hidden. */
  keyboardHeight: number;
  /** The window with what the keyboard covers of it. */
  windowHeight: number;
}

/**
 * The space that the software keyboard takes from the screen. React Native's own notices won't do: they miss a
 * keyboard that belongs to a modal window, and leave out the navigation bar.
 */
export function useKeyboard(): KeyboardSpace {
  const { height: windowHeight } = useAppWindow();
  const keyboardHeight = useKeyboardState(({ isVisible, height }) => (isVisible ? height : 0));
  return { keyboardHeight, windowHeight };
}
