/*
 * Draws the eggs hidden on a page and the celebration after one is found. The overlay turns each
 * placement into a pressable picture and passes its id to `onPress`; the caller keeps the claim's
 * state and hands it back as `claimingPlacementId` and `dismissible`. Eggs are placed from the
 * page's slot configuration, inside the safe area. The result is a separate modal that fades in
 * over an animation, with sizes bound to the window's width.
 */
import { Image } from 'expo-image';
import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { EASTER_EGG_HUNT_ACTIVITY_CODE } from '#/campaigns/campaignApi';
import { GlassButton } from '#/campaigns/GlassButton';
import { pictures } from '#/campaigns/pictures';
import { useTranslation } from '#/i18n/useTranslation';
import { VectorAnimation } from '#/media/VectorAnimation';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { Blur } from '#/platform/drawing/Blur';
import BaseModal from '#/ui/overlays/BaseModal';
import { textStyles } from '#/ui/theme/textStyles';
import { EASTER_EGG_HUNT_PAGE_CONFIG, type EggHuntPlacement } from './eggPlan';

/** No egg lies nearer to the edge of the safe area. */
const MARGIN = 4;
/**
 * The texts start to fade in after this delay and need another 500 ms, so they are fully visible
 * after 620 ms.
 */
const REVEAL_DELAY_MS = 120;

/**
 * Turns an anchor such as "bottom-right" into style keys: with `offsetX` 0 and `offsetY` 120 it
 * gives { bottom: 120, right: 4 }. The anchor must name the vertical side first, and the slot
 * index must exist in the page's configuration, since the lookup isn't checked.
 */
function placeOf({ pageKey, slotIndex }: EggHuntPlacement): ViewStyle {
  const { anchor, offsetX, offsetY } = EASTER_EGG_HUNT_PAGE_CONFIG[pageKey][slotIndex]!;
  const [vertical = '', horizontal = ''] = anchor.split('-');
  return { [vertical]: Math.max(offsetY, MARGIN), [horizontal]: Math.max(offsetX, MARGIN) };
}

interface OverlayProps {
  placements: EggHuntPlacement[];
  claimingPlacementId: string | null;
  onPress: (id: string) => void;
}

export function EasterEggOverlay({ placements, claimingPlacementId, onPress }: OverlayProps) {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  // The insets serve directly as top, right, bottom and left of the absolute layer, so the eggs'
  // offsets count from the safe area. With `box-none` the layer itself takes no touches, but the
  // eggs on it do.
  return (
    <View style={[styles.layer, insets]}>
      {placements.map((egg) => (
        <Pressable
          key={egg.id}
          role="button"
          aria-label={t('Hidden Easter Egg')}
          hitSlop={10}
          disabled={egg.id === claimingPlacementId}
          onPress={() => onPress(egg.id)}
          style={[styles.egg, placeOf(egg), egg.id === claimingPlacementId && styles.taken]}
        >
          <Image source={pictures[egg.assetKey]} contentFit="contain" style={StyleSheet.absoluteFill} />
        </Pressable>
      ))}
    </View>
  );
}

/**
 * `dismissible` is false while a claim is under way; the button is then disabled and faded.
 */
interface ResultProps {
  dismissible: boolean;
  onClose: () => void;
}

/** Only its button closes it, and not before the service has answered. */
export function EasterEggResultModal({ open, ...result }: ResultProps & { open: boolean }) {
  const { t } = useTranslation();
  return (
    <BaseModal
      open={open}
      portalName={`${EASTER_EGG_HUNT_ACTIVITY_CODE}-result`}
      backgroundColor="transparent"
      aria-label={t('You found a hidden Easter Egg!')}
    >
      <Result {...result} />
    </BaseModal>
  );
}

function Result({ dismissible, onClose }: ResultProps) {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const { width } = useAppWindow();
  // Starts at 0, so nothing of the column flashes up before the delayed fade begins.
  const opacity = useSharedValue(0);
  // The shared value keeps its identity between renders, so the fade runs once per mount and not
  // again when `dismissible` changes.
  useEffect(() => {
    opacity.set(withDelay(REVEAL_DELAY_MS, withTiming(1, { duration: 500, easing: Easing.linear })));
  }, [opacity]);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  // Sizes shrink with narrow windows and stop growing on wide ones. At a width of 320 they are
  // 307.2, 224 and 166.4; at 400 the caps of 360, 270 and 192 apply.
  const side = Math.min(0.96 * width, 360);
  const titleWidth = Math.min(width - 96, 270);
  const nestWidth = Math.min(0.52 * width, 192);

  // The column keeps a minimum padding where the insets are small: a top inset of 20 gives 118,
  // and one of 47 gives 123. The picture heights are derived from their widths, 224 giving about
  // 139 for the title, so the proportions hold at each size.
  return (
    <>
      <Blur intensity={60} />
      <VectorAnimation
        source="EggHuntCelebrationAnimation"
        style={{ position: 'absolute', top: Math.max(top - 10, 0), width: side, height: side }}
      />
      <Animated.View
        style={[
          styles.column,
          { paddingTop: Math.max(top + 76, 118), paddingBottom: Math.max(bottom + 64, 112) },
          fading,
        ]}
      >
        <Image
          source={pictures.easterTitle}
          contentFit="contain"
          style={[styles.picture, { width: titleWidth, height: (titleWidth * 168) / 270 }]}
        />
        <Image
          source={pictures.nest}
          contentFit="contain"
          style={[styles.picture, { width: nestWidth, height: (nestWidth * 158) / 192 }]}
        />
        <Text style={styles.title}>{t('You found a hidden Easter Egg!')}</Text>
        <Text style={styles.text}>
          {t(
            '3 eggs are scattered around the app every day! Keep exploring, or send it as a gift to any character in chat.',
          )}
        </Text>
        <GlassButton
          label={t('Got it')}
          disabled={!dismissible}
          onPress={onClose}
          style={!dismissible && styles.waiting}
        />
      </Animated.View>
    </>
  );
}

/**
 * The layer's `zIndex` lifts the eggs over sibling views of the page, and each egg is absolute so
 * that it takes no room from the others.
 */
const styles = StyleSheet.create({
  layer: { position: 'absolute', zIndex: 20, pointerEvents: 'box-none' },
  egg: { position: 'absolute', width: 56, height: 68 },
  taken: { opacity: 0.8 },
  column: { flex: 1, alignSelf: 'stretch', alignItems: 'center', paddingHorizontal: 32 },
  // On a low screen the pictures give way to the button.
  picture: { flexShrink: 1 },
  title: { ...textStyles.title, fontSize: 20, marginTop: 20, textAlign: 'center' },
  text: { ...textStyles.secondary, lineHeight: 21, marginTop: 12, marginBottom: 32, textAlign: 'center' },
  waiting: { opacity: 0.7 },
});
