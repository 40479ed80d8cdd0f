import { type ReactNode, useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { Loading } from './Loading';

/** What stands below a form's header. While it is closed nothing can be typed or pressed: it would be lost. */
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
        <View style={styles.veil}>
          <Loading size={40} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.scrim,
  },
});
