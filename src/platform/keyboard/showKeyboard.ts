import { KeyboardController } from 'react-native-keyboard-controller';

/**
 * Brings back the keyboard that was put away with the back button. Its field still has the focus, so giving it
 * the focus again would do nothing.
 */
export const showKeyboard = (): void => KeyboardController.setFocusTo('current');
