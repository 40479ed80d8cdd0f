import type { ViewProps } from 'react-native';

/** For controls beside a text field: pressing them leaves the cursor, and the keyboard, where they are. */
export const keepFocus: ViewProps = {};
