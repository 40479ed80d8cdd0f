import { StyleSheet, View } from 'react-native';
import { useLater } from '#/lib/useLater';
import { Loading } from './Loading';

interface Props {
  loading?: boolean;
  /** Touches go on to what it covers: that can still be used. It comes only when the answer takes its time. */
  isPassive?: boolean;
}

/** Covers its parent, and takes its touches, while a request runs that the user has to wait for. */
export function WexlyLoading({ loading = false, isPassive = false }: Props) {
  return loading && <Cover isPassive={isPassive} />;
}

function Cover({ isPassive }: { isPassive: boolean }) {
  const isLate = useLater(300);
  if (isPassive && !isLate) return null;
  return (
    // Where there is nothing to draw, Android makes no view that could take a touch.
    <View collapsable={false} style={[styles.cover, isPassive && styles.passive]}>
      <View style={styles.box}>
        <Loading size={32} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  passive: { pointerEvents: 'none' },
  box: {
    width: 100,
    height: 100,
    borderRadius: 10,
    backgroundColor: 'rgba(0,0,0,0.6)',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
