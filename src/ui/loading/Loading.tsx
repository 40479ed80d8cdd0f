import { StyleSheet, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { LoopingView } from '#/platform/drawing/LoopingView';

interface Props {
  /** The ring's diameter, in points. */
  size?: number;
  color?: string;
}

const DOTS = [0, 1, 2, 3, 4, 5, 6, 7];

/** The spinner that stands for every busy state. It turns without JavaScript, so a busy screen can't stop it. */
export function Loading({ size = 20, color = 'rgba(255,255,255,0.7)' }: Props) {
  const { t } = useTranslation();
  const dot = { width: size / 8, height: size / 8, borderRadius: size / 16, backgroundColor: color };
  return (
    <LoopingView
      from="rotate(0deg)"
      to="rotate(360deg)"
      duration={800}
      role="progressbar"
      aria-label={t('Loading')}
      style={{ width: size, height: size }}
      testID="loading"
    >
      {DOTS.map((i) => (
        <View key={i} style={[styles.arm, { transform: [{ rotate: `${i * 45}deg` }] }]}>
          <View style={[dot, { opacity: 0.2 + (i / 7) * 0.8 }]} />
        </View>
      ))}
    </LoopingView>
  );
}

const styles = StyleSheet.create({
  arm: { position: 'absolute', inset: 0, alignItems: 'center' },
});
