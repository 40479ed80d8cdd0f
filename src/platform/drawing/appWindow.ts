import { Dimensions, useWindowDimensions, type View } from 'react-native';

export interface WindowSize {
  width: number;
  height: number;
}

/** Where a view stands in the app's window. */
export interface WindowRect extends WindowSize {
  x: number;
  y: number;
}

/** The size of the app's window now. */
export const getAppWindow = (): WindowSize => Dimensions.get('window');

/** The same for a component that follows its changes. */
export const useAppWindow = (): WindowSize => useWindowDimensions();

/** Measures in the points that layers over the whole app are drawn in. Without a view nothing is called. */
export function measureInAppWindow(view: View | null, measured: (rect: WindowRect) => void): void {
  // "measureInWindow" leaves out the status bar, which the app draws under.
  view?.measure((_x, _y, width, height, x, y) => measured({ x, y, width, height }));
}
