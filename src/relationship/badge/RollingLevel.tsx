import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { getLevelColor, getLevelImage } from '#/relationship/levelLook';

const ROLL_MS = 500;

const widthOf = (level = 0) => Math.max(7 * `LV${level}`.length + 5, 20) + 20;

const rolling: CSSAnimationProperties = {
  animationName: {
    from: { transform: [{ translateY: 0 }] },
    to: { transform: [{ translateY: '-100%' }] },
  },
  animationDuration: ROLL_MS,
  animationFillMode: 'forwards',
  animationTimingFunction: 'ease-in-out',
};

/** The stage's emblem and the level. A new level rolls in from below; the first one is just there. */
export function RollingLevel({ level, stage }: { level?: number; stage?: number }) {
  const [shown, setShown] = useState({ level, stage });
  const isRolling = shown.level !== undefined && level !== undefined && level !== shown.level;
  if (!isRolling && level !== undefined && (level !== shown.level || stage !== shown.stage)) {
    setShown({ level, stage });
  }
  useEffect(() => {
    if (!isRolling) return;
    const timer = setTimeout(() => setShown({ level, stage }), ROLL_MS);
    return () => clearTimeout(timer);
  }, [isRolling, level, stage]);

  const color = getLevelColor(shown.stage);
  return (
    <Animated.View
      style={[
        styles.badge,
        { minWidth: widthOf(level) },
        isRolling && { transitionProperty: 'minWidth', transitionDuration: 300 },
      ]}
    >
      <Image source={getLevelImage(shown.stage)} style={styles.emblem} />
      <Text style={[styles.text, { color }]}>LV</Text>
      <View style={styles.window}>
        <Animated.View key={isRolling ? level : undefined} style={isRolling && rolling}>
          <Text style={[styles.text, { color }]}>{shown.level ?? 0}</Text>
          {isRolling && (
            <Text style={[styles.text, styles.next, { color: getLevelColor(stage) }]}>{level}</Text>
          )}
        </Animated.View>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  badge: { flexDirection: 'row', alignItems: 'center' },
  emblem: { width: 16, height: 16, marginRight: 2 },
  text: { fontFamily: 'RobotoBoldItalic', fontSize: 12, lineHeight: 16 },
  window: { flexGrow: 1, overflow: 'hidden' },
  next: { position: 'absolute', top: '100%', right: -40, left: 0 },
});
