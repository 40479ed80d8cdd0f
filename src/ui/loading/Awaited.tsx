import { View } from 'react-native';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { Loading } from './Loading';
import { Unreachable } from './Unreachable';

interface Props {
  hasFailed: boolean;
  retry: () => unknown;
  error?: unknown;
}

/** Stands in place of what is not there yet: empty, or with another's values, it would say something untrue. */
export function Awaited({ hasFailed, retry, error }: Props) {
  return (
    <View style={styles.block}>
      {hasFailed ? <Unreachable onRetry={retry} error={error} /> : <Loading />}
    </View>
  );
}

const styles = ScaledSheet.create({
  block: { width: '100%', alignItems: 'center', paddingVertical: 40 },
});
