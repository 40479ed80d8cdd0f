import { View } from 'react-native';
import { useUntilLoaded } from '#/chat/core/useUntilLoaded';
import { Loading } from '#/ui/loading/Loading';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

/** Stands where messages are not loaded yet, and has them loaded when the reader comes near. */
export function MissingMessages({ load }: { load: () => Promise<void> }) {
  useUntilLoaded(load, true);
  return (
    <View style={styles.space}>
      <Loading />
    </View>
  );
}

const styles = ScaledSheet.create({
  // High enough that nobody scrolls past it unawares.
  space: { height: 400, alignItems: 'center', justifyContent: 'center' },
});
