// A keyboard that a test opens by `setKeyboardHeight`.
jest.mock('react-native-keyboard-controller', () => {
  const { createElement, useSyncExternalStore } = require('react');
  const { ScrollView, View } = require('react-native');
  const watchers = new Set();
  let state = { isVisible: false, height: 0 };
  const watch = (changed) => {
    watchers.add(changed);
    return () => watchers.delete(changed);
  };
  const useKeyboardState = (select) => useSyncExternalStore(watch, () => select(state));
  return {
    ...require('react-native-keyboard-controller/jest'),
    useKeyboardState,
    setKeyboardHeight(height) {
      state = { isVisible: height > 0, height };
      for (const changed of watchers) changed();
    },
    // It makes room for the keyboard, and brings the field with the focus into what is left of it.
    KeyboardAwareScrollView({ children, bottomOffset: _, ...props }) {
      const height = useKeyboardState((keyboard) => keyboard.height);
      return createElement(
        ScrollView,
        { ...props, showsFocusedField: true },
        children,
        height > 0 && createElement(View, { style: { height } }),
      );
    },
  };
});
