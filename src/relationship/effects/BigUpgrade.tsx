import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useTranslation } from '#/i18n/useTranslation';
import { upgradeCrystalBall } from '#/media/upgradeCrystalBall';
import { VectorAnimation } from '#/media/VectorAnimation';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { getLevelColor, stageNames } from '#/relationship/levelLook';
import { Backdrop } from '#/ui/overlays/Backdrop';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { colors } from '#/ui/theme/colors';
import { fadeIn } from '#/ui/theme/fadeIn';

const AFTER_RAYS_MS = 1000;

interface Props {
  /** The new stage. */
  nextLevel: number;
  nextSubLevel: number;
  onAnimationFinish: () => void;
}

/** Announces a new stage. A tap ends it, or the end of the light rays. */
export function BigUpgrade({ nextLevel, nextSubLevel, onAnimationFinish }: Props) {
  const { t } = useTranslation();
  const { width } = useAppWindow();
  const [areRaysOver, setRaysOver] = useState(false);
  const finish = useEffectEvent(onAnimationFinish);
  useEffect(() => Keyboard.dismiss(), []);
  useEffect(() => {
    if (!areRaysOver) return;
    const timer = setTimeout(() => finish(), AFTER_RAYS_MS);
    return () => clearTimeout(timer);
  }, [areRaysOver]);

  const ball = upgradeCrystalBall(nextLevel);
  const name = stageNames[nextLevel - 1];
  const news = t('Relationship upgraded to {{levelName}}', { levelName: name ? t(name) : '' });
  return (
    <ModalWindow open animationType="none" onRequestClose={onAnimationFinish} aria-label={news}>
      <Animated.View style={[styles.screen, fadeIn(300)]}>
        <Backdrop color={colors.scrimDense} onPress={onAnimationFinish} label={t('Close')} />
        <VectorAnimation
          source="UpgradeLightRaysAnimation"
          onEnd={(cancelled) => setRaysOver(!cancelled)}
          style={[styles.rays, { width, height: width }]}
        />
        <View style={styles.block}>
          <View style={styles.texts}>
            <Text style={[styles.level, { color: getLevelColor(nextLevel) }]}>LV{nextSubLevel}</Text>
            <Text style={styles.news}>{news}</Text>
          </View>
          {ball && <VectorAnimation source={ball} style={styles.ball} />}
        </View>
      </Animated.View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', overflow: 'hidden' },
  rays: { position: 'absolute', top: 0 },
  block: { height: 280, alignItems: 'center', pointerEvents: 'none' },
  ball: { position: 'absolute', top: -100, width: 400, height: 400 },
  // Clear of the ball's stand.
  texts: { marginTop: 264, marginHorizontal: 64, alignItems: 'center', gap: 3 },
  level: { fontFamily: 'RobotoBoldItalic', fontSize: 21, lineHeight: 32 },
  news: { fontSize: 15, color: colors.text, textAlign: 'center' },
});
