import { StyleSheet } from 'react-native';
import { VectorAnimation } from '#/media/VectorAnimation';

/** The mask that opens over a viewer whose content came out of a surprise box. */
export const MysteryOpeningView = ({ onFinish }: { onFinish?: () => void }) => (
  <VectorAnimation
    source="MysteryMaskAnimation"
    fit="cover"
    onEnd={(cancelled) => cancelled || onFinish?.()}
    style={styles.layer}
  />
);

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, zIndex: 1000 } });
