import type { ViewProps } from 'react-native';

/** In a browser, whatever is pressed takes the focus. */
export const keepFocus = { onMouseDown: (event: MouseEvent) => event.preventDefault() } as ViewProps;
