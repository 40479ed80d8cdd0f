import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useAppWindow } from './appWindow';

export interface KeyboardSpace {
  /** What the keyboard covers; 0 while it is hidden. */
  keyboardHeight: number;
  /** The window with what the keyboard covers of it. */
  windowHeight: number;
}

/** The space that the software keyboard takes from the screen. */
export function useKeyboard(): KeyboardSpace {
  const { height: windowHeight } = useAppWindow();
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', (event) => setKeyboardHeight(event.endCoordinates.height)),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardHeight(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return { keyboardHeight, windowHeight };
}
