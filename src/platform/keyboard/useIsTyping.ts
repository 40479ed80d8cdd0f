import type { TextInputProps } from 'react-native';
import { useKeyboard } from './useKeyboard';

/** Whether somebody types in a page's only field, and what that field needs to tell. A phone goes by its keyboard. */
export function useIsTyping(): [boolean, Pick<TextInputProps, 'onFocus' | 'onBlur'>] {
  return [useKeyboard().keyboardHeight > 0, {}];
}
