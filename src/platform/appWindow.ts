import { Dimensions, useWindowDimensions } from 'react-native';

export interface WindowSize {
  width: number;
  height: number;
}

/** The size of the app's window now. */
export const getAppWindow = (): WindowSize => Dimensions.get('window');

/** The same for a component that follows its changes. */
export const useAppWindow = (): WindowSize => useWindowDimensions();
