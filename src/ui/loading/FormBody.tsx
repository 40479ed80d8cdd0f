import { type ReactNode, useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { WexlyLoading } from './WexlyLoading';

/** A form, with or without its header. While it is closed nothing can be typed or pressed: it would be lost. */
export function FormBody({ isClosed, children }: { isClosed: boolean; children: ReactNode }) {
  useEffect(() => {
    if (isClosed) Keyboard.dismiss();
  }, [isClosed]);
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
