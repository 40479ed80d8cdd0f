import { StyleSheet, View } from 'react-native';
import { WexlyBlurView } from '#/ui/theme/WexlyBlurView';

/** The dimmed pane behind what a viewer shows. */
export const ViewerGround = () => (
  <WexlyBlurView intensity={60}>
    <View style={styles.dim} />
  </WexlyBlurView>
);

const styles = StyleSheet.create({ dim: { flex: 1, backgroundColor: 'rgba(0,0,0,0.8)' } });
