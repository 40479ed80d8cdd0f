import { type ReactNode, useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { Loading } from './Loading';

/** A form, with or without its header. While it is closed nothing can be typed or pressed: it would be lost. */
export function FormBody({ isClosed, children }: { isClosed: boolean; children: ReactNode }) {
  useEffect(() => {
    if (isClosed) Keyboard.dismiss();
  }, [isClosed]);
  return (
    <View style={styles.body}>
      {/* A browser's keyboard would still find its way in. */}
      <View {...{ inert: isClosed }} style={styles.body}>
        {children}
      </View>
      {isClosed && (
        <View style={[StyleSheet.absoluteFill, styles.middle]}>
          <View style={[styles.middle, styles.spinner]}>
            <Loading size={50} />
          </View>
        </View>
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  body: { flex: 1 },
  middle: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.shade },
  spinner: { width: 90, height: 90, borderRadius: 10, backgroundColor: colors.scrim },
});
