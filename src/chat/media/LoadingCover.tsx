import ImageOff from 'lucide-react-native/icons/image-off';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { VectorAnimation } from '#/media/VectorAnimation';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';

const fadingOut: CSSTransitionProperties = {
  transitionProperty: 'opacity',
  transitionDelay: 300,
  transitionDuration: 300,
};

interface Props {
  state: 'loading' | 'loaded' | 'failed';
  isPolaroid: boolean;
}

/** Lies over a picture or video until that can be seen. Taps pass through it. */
export function LoadingCover({ state, isPolaroid }: Props) {
  const isGone = state === 'loaded';
  if (!useLinger(!isGone, 600)) return null;
  return (
    <Animated.View style={[styles.cover, fadingOut, isGone && styles.gone]}>
      {state === 'failed' && <Icon icon={ImageOff} size={28} color={colors.textFaint} />}
      {state === 'loading' && (isPolaroid ? <Developing /> : <Loading size={28} />)}
    </Animated.View>
  );
}

function Developing() {
  const { t } = useTranslation();
  const [dots, setDots] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setDots((count) => (count + 1) % 4), 500);
    return () => clearInterval(timer);
  }, []);
  return (
    <View style={styles.developing}>
      <VectorAnimation source="MediaImageLoadingAnimation" loop style={styles.animation} />
      <Text style={styles.text}>{t('loading') + '.'.repeat(dots)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'black',
    opacity: 1,
    pointerEvents: 'none',
  },
  gone: { opacity: 0 },
  developing: { alignItems: 'center', gap: 6, transform: [{ translateY: -24 }] },
  animation: { width: 96, height: 66 },
  text: { fontSize: 14, lineHeight: 18, textAlign: 'center', color: 'rgba(255, 255, 255, 0.42)' },
});
