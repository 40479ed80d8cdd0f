import { type ReactNode, useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { dropSecondTap } from '#/platform/touch/doubleTap';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { WexlyLoading } from './WexlyLoading';

/** A form, with or without its header. While it is closed nothing can be typed or pressed: it would be lost. */
export function FormBody({ isClosed, children }: { isClosed: boolean; children: ReactNode }) {
  useEffect(() => {
    if (isClosed) Keyboard.dismiss();
  }, [isClosed]);
  // The second tap of a double tap on the page before would save the form, or leave it.
  const isInFront = useScreenFocus();
  useEffect(() => {
    if (isInFront) dropSecondTap();
  }, [isInFront]);
  return (
    <View style={styles.fill}>
      {/* A browser's keyboard would still find its way in. */}
      <View {...{ inert: isClosed }} style={styles.fill}>
        {children}
      </View>
      <WexlyLoading loading={isClosed} />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
