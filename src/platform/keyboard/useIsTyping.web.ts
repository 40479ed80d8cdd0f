import { useState } from 'react';
import type { TextInputProps } from 'react-native';

/** A desktop has no keyboard that rises: the focus tells. */
export function useIsTyping(): [boolean, Pick<TextInputProps, 'onFocus' | 'onBlur'>] {
  const [isFocused, setIsFocused] = useState(false);
  return [isFocused, { onFocus: () => setIsFocused(true), onBlur: () => setIsFocused(false) }];
}
