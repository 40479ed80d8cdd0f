import History from 'lucide-react-native/icons/history';
import { Pressable, Text } from 'react-native';
import { useStore } from 'zustand';
import { useTranslation } from '#/i18n/useTranslation';
import type { Scene } from '#/interactive/scene/Scene';
import { shouldShowReviewEntry } from '#/interactive/scene/sceneState';
import { useLinger } from '#/lib/useLinger';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { AnimatedWrapper } from './AnimatedWrapper';
import { sceneText } from './look';

const FADE_MS = 360;

/** Stands over the right corner of its parent: the choices, or the segment that waits for a tap. */
export function ReviewEntry({ scene }: { scene: Scene }) {
  const { t } = useTranslation();
  const isShown = useStore(scene.state, shouldShowReviewEntry);
  const isDrawn = useLinger(isShown, FADE_MS);
  if (!isDrawn) return null;

  return (
    <AnimatedWrapper
      phase={isShown ? 'entering' : 'exiting'}
      duration={FADE_MS}
      exitDelay={0}
      exitDuration={FADE_MS}
      style={styles.place}
    >
      <Pressable role="button" hitSlop={10} onPress={() => scene.startReview()} style={styles.button}>
        <Icon icon={History} size={s(20)} />
        <Text numberOfLines={1} style={styles.text}>
          {t('Review dialogue')}
        </Text>
      </Pressable>
    </AnimatedWrapper>
  );
}

const styles = ScaledSheet.create({
  place: { position: 'absolute', right: 12, bottom: '100%', marginBottom: 8 },
  button: {
    paddingHorizontal: 8,
    borderRadius: 12,
    backgroundColor: colors.shade,
    height: 24,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
  text: { ...sceneText.label, maxWidth: 112, color: 'rgba(255, 255, 255, 0.8)' },
});
