import { View } from 'react-native';
import { Loading } from '#/ui/loading/Loading';
import { Unreachable } from '#/ui/loading/Unreachable';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

/** Stands in place of the controls, which would else show another chat's values. */
export function AwaitedSettings({ hasFailed, retry }: { hasFailed: boolean; retry: () => void }) {
  return <View style={styles.block}>{hasFailed ? <Unreachable onRetry={retry} /> : <Loading />}</View>;
}

const styles = ScaledSheet.create({
  block: { alignItems: 'center', paddingVertical: 40 },
});
