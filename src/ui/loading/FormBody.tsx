import { type ReactNode, useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { Loading } from './Loading';

interface Props {
  isClosed: boolean;
  /** Nothing is under way that would open it. */
  hasFailed?: boolean;
  children: ReactNode;
}

/** What stands below a form's header. While it is closed nothing can be typed or pressed: it would be lost. */
export function FormBody({ isClosed, hasFailed, children }: Props) {
  useEffect(() => {
    if (isClosed) Keyboard.dismiss();
  }, [isClosed]);
  return (
    <View style={styles.body}>
      {/* A browser's keyboard would still find its way in. */}
      <View {...{ inert: isClosed }} style={styles.body}>
        {children}
      </View>
      {isClosed && <View style={styles.veil}>{!hasFailed && <Loading size={40} />}</View>}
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
