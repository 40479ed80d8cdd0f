import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { isDroppedTap } from './doubleTap';

const takesTap = ({ nativeEvent }: GestureResponderEvent): boolean =>
  isDroppedTap(nativeEvent.timestamp, nativeEvent.pageX, nativeEvent.pageY);

/**
 * Stands around the whole app and takes the taps that go nowhere. The view that has taken a touch also gets its
 * moves from Android, in place of the lists inside. This one has no native view, so a touch that turns out to be a
 * scroll still reaches them.
 */
export const SecondTapGuard = ({ children }: { children: ReactNode }) => (
  <View style={styles.withoutNativeView} onStartShouldSetResponderCapture={takesTap}>
    {children}
  </View>
);

const styles = StyleSheet.create({ withoutNativeView: { display: 'contents' } });
