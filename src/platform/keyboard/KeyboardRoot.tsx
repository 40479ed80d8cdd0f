/** The view under which the keyboard is followed, in the app's window and in every modal one. */
export { KeyboardProvider as KeyboardRoot } from 'react-native-keyboard-controller';
