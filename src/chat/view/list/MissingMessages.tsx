import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { Loading } from '#/ui/loading/Loading';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { RETRY_MS } from './useMessagePaging';

/** Stands where messages are not loaded yet, and has them loaded when the reader comes near. */
export function MissingMessages({ load }: { load: () => Promise<void> }) {
  const begin = useEffectEvent(load);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isNear = true;
    const tryLoad = () =>
      begin().catch((error) => {
        console.warn('Messages could not be loaded:', error);
        if (isNear) timer = setTimeout(tryLoad, RETRY_MS);
      });
    void tryLoad();
    return () => {
      isNear = false;
      clearTimeout(timer);
    };
  }, []);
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
