import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { useTranslation } from '#/i18n/useTranslation';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewProps,
} from '#/platform/keyboard/KeyboardAwareScrollView';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

const SEEN_KEY = 'days_together_diary_guide_seen';
/** A page that has not moved for so long stands still. */
const REST_MS = 500;

const bouncing: CSSAnimationProperties = {
  animationName: {
    from: { opacity: 0, transform: [{ scale: 0 }] },
    '40%': { opacity: 1, transform: [{ scale: 1.2 }] },
    '56%': { transform: [{ scale: 0.95 }] },
    '67%': { transform: [{ scale: 1.05 }] },
    '78%': { transform: [{ scale: 0.94 }] },
    '87%': { transform: [{ scale: 1.03 }] },
    '94%': { transform: [{ scale: 0.995 }] },
    to: { opacity: 1, transform: [{ scale: 1 }] },
  },
  animationDuration: 1260,
};

interface Props extends KeyboardAwareScrollViewProps {
  /** There is a diary to point to. */
  isWanted: boolean;
  face: string;
}

/**
 * A page that points, once on each device, to the character's diary below the edge of the screen. Any touch ends that,
 * and so does a scroll without one, as by a mouse wheel.
 */
export function DiaryGuide({ isWanted, face, ...page }: Props) {
  const { t } = useTranslation();
  const [isSeen, setSeen] = useState(() => !!keyValueStore.getString(SEEN_KEY));
  const isShown = isWanted && !isSeen;

  function dismiss() {
    keyValueStore.set(SEEN_KEY, 'true');
    setSeen(true);
    // What was touched gets the touch: it may begin the very scroll that is asked for.
    return false;
  }

  const movedAt = useRef(0);
  const follow: KeyboardAwareScrollViewProps['onScroll'] = ({ nativeEvent }) => {
    if (nativeEvent.contentOffset.y <= 0) return;
    const hasStood = Date.now() - movedAt.current > REST_MS;
    movedAt.current = Date.now();
    // Nobody has read it yet when it comes up over a page that still glides.
    if (isShown && hasStood) dismiss();
  };

  return (
    <View style={styles.page} onStartShouldSetResponderCapture={isShown ? dismiss : undefined}>
      <KeyboardAwareScrollView {...page} onScroll={follow} scrollEventThrottle={16} />
      {isShown && (
        <Animated.View style={[styles.pointer, bouncing]}>
          <View style={styles.bubble}>
            <Image source={face} style={styles.face} />
            <Text style={styles.text}>{t("Scroll down to view today's diary")}</Text>
          </View>
          <View style={styles.tip} />
        </Animated.View>
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  page: { flex: 1 },
  pointer: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: 48,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  bubble: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 8,
    paddingRight: 16,
    borderRadius: 22,
    backgroundColor: colors.scrimDense,
  },
  face: { width: 28, height: 28, borderRadius: 14 },
  text: { ...textStyles.small, flexShrink: 1 },
  tip: {
    borderWidth: 7,
    borderBottomWidth: 0,
    borderColor: 'transparent',
    borderTopColor: colors.scrimDense,
  },
});
