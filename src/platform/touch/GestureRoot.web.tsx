/** A browser needs none; the start of the app must not wait for the gestures' code. */
export { View as GestureRoot } from 'react-native';
