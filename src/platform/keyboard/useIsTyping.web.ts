import { useState } from 'react';
import type { TextInputProps } from 'react-native';

/** Whether the mouse is pressed. A tap is a short press of it. */
let isPressed = false;
const notice = ({ type }: Event) => {
  isPressed = type === 'mousedown';
};
window.addEventListener('mousedown', notice, true);
window.addEventListener('mouseup', notice, true);

/**
 * A desktop has no keyboard that rises: the focus tells. A press that takes the focus away ends first, as what it
 * is on would move away from under it.
 */
export function useIsTyping(): [boolean, Pick<TextInputProps, 'onFocus' | 'onBlur'>] {
  const [isFocused, setIsFocused] = useState(false);
  const onBlur: TextInputProps['onBlur'] = ({ target }) => {
    const tell = () => setIsFocused(document.activeElement === (target as unknown));
    // What was pressed may give the focus back.
    if (isPressed) window.addEventListener('mouseup', () => setTimeout(tell), { once: true });
    else setIsFocused(false);
  };
  return [isFocused, { onFocus: () => setIsFocused(true), onBlur }];
}
