import { Image } from 'expo-image';
import { type RefObject, useEffect, useRef, useState } from 'react';
import { type LayoutRectangle, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { loginSoftIn } from '#/login/loginAnimations';
import { measureInAppWindow, useAppWindow, type WindowRect } from '#/platform/drawing/appWindow';
import { snapCard, snapRow } from '#/platform/touch/snapScroll';
import { ImageSkeleton } from '#/ui/loading/ImageSkeleton';
import { colors } from '#/ui/theme/colors';
import { CharacterCard } from './CharacterCard';
import { Crossfade } from './Crossfade';
import { getCarouselLayout } from './getCarouselLayout';
import { MARGIN } from './getTagGridLayout';
import type { StarterPickCharacter, StarterPickTag } from './starterPicksApi';

interface TagStripProps {
  tags: StarterPickTag[];
  selectedTagId: string;
  /** Also called for the selected tag. */
  onSelectTag: (tagId: string) => void;
  /** The tags in view, whose characters may be asked for next. */
  onVisibleTagIdsChange?: (tagIds: string[]) => void;
}

interface Props extends TagStripProps {
  /** Empty while they load. */
  characters: StarterPickCharacter[];
  isLoading?: boolean;
  activeCharacterIndex: number;
  selectedCharacterId: string;
  onSelectCharacter: (characterId: string) => void;
  /** Scrolling brought another card to the middle. */
  onCharacterIndexChange?: (index: number) => void;
  /** Where the tapped tag card stood; emptied when the picture that starts there has arrived. */
  firstCardFromTagRef: RefObject<WindowRect | null>;
  /** Another number for each tap on a tag card. */
  firstCardTransitionToken?: number;
}

/** The last starter pick: one of the tag's characters, on large cards of which one stands in the middle. */
export function CharacterSelectionStep({
  characters,
  isLoading = false,
  activeCharacterIndex,
  selectedCharacterId,
  onSelectCharacter,
  onCharacterIndexChange,
  firstCardFromTagRef,
  firstCardTransitionToken = 0,
  ...strip
}: Props) {
  const { width } = useAppWindow();
  const step = useRef<View>(null);
  const carousel = useRef<ScrollView>(null);
  const [height, setHeight] = useState(0);
  const [stepRect, setStepRect] = useState<WindowRect | null>(null);
  const [firstCardRect, setFirstCardRect] = useState<WindowRect | null>(null);
  // Where the system asks for less motion no picture flies: the first card comes like the others.
  const isCalm = useReducedMotion();
  const [cameFromTag, setCameFromTag] = useState(() => !isCalm && firstCardFromTagRef.current !== null);

  const { cardWidth, cardHeight, gap, snapInterval, sidePadding } = getCarouselLayout(width, height);
  const last = Math.max(0, characters.length - 1);
  const active = Math.min(Math.max(activeCharacterIndex, 0), last);
  const [dot, setDot] = useState(active);
  const [shownActive, setShownActive] = useState(active);
  if (active !== shownActive) {
    setShownActive(active);
    setDot(active);
  }

  // Another tag's characters begin at the active one; after that only the user scrolls.
  const { selectedTagId } = strip;
  const positionedTag = useRef<string>(undefined);
  const isReady = height > 0 && characters.length > 0;
  useEffect(() => {
    if (!isReady || positionedTag.current === selectedTagId) return;
    positionedTag.current = selectedTagId;
    carousel.current?.scrollTo({ x: active * snapInterval, animated: false });
  }, [isReady, selectedTagId, active, snapInterval]);

  function followScroll(offset: number) {
    const index = Math.min(Math.max(Math.round(offset / snapInterval), 0), last);
    setDot(index);
    if (index !== active) onCharacterIndexChange?.(index);
  }

  return (
    <View
      ref={step}
      onLayout={({ nativeEvent: { layout } }) => {
        setHeight((known) => (Math.abs(known - layout.height) < 0.5 ? known : layout.height));
        measureInAppWindow(step.current, (rect) =>
          setStepRect((known) => (isSame(known, rect) ? known : rect)),
        );
      }}
      style={styles.step}
    >
      <TagStrip {...strip} />
      <ScrollView
        ref={carousel}
        horizontal
        role="radiogroup"
        showsHorizontalScrollIndicator={false}
        snapToInterval={snapInterval}
        snapToAlignment="start"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => followScroll(nativeEvent.contentOffset.x)}
        style={[styles.carousel, snapRow, { width, height: cardHeight + 8 }]}
        contentContainerStyle={{ gap, paddingHorizontal: sidePadding }}
      >
        {isLoading && (
          <Animated.View
            style={[styles.awaited, { width: cardWidth, height: cardHeight }, loginSoftIn(300, 250, 0)]}
          >
            <ImageSkeleton visible />
          </Animated.View>
        )}
        {characters.map((item, index) => (
          <View key={item.character_id} style={snapCard}>
            <CharacterCard
              item={item}
              index={index}
              selected={item.character_id === selectedCharacterId}
              onSelectCharacter={onSelectCharacter}
              cardWidth={cardWidth}
              cardHeight={cardHeight}
              useTagProxyTransition={index === 0 && cameFromTag}
              onInnerCardMeasured={
                index === 0
                  ? (rect) => setFirstCardRect((known) => (isSame(known, rect) ? known : rect))
                  : undefined
              }
            />
          </View>
        ))}
      </ScrollView>
      <Crossfade
        id={characters.length > 1 ? selectedTagId : ''}
        entrance={loginSoftIn(120, 180, 4)}
        leaving={120}
        style={styles.dots}
      >
        {characters.length > 1 &&
          characters.map(({ character_id }, index) => (
            <View key={character_id} style={[styles.dot, index === dot && styles.litDot]} />
          ))}
      </Crossfade>
      <FlyingPicture
        picture={characters[0]?.image_url}
        from={firstCardFromTagRef}
        to={firstCardRect}
        within={stepRect}
        token={firstCardTransitionToken}
        onArrived={() => setCameFromTag(false)}
      />
    </View>
  );
}

const isSame = (one: WindowRect | null, other: WindowRect): boolean =>
  !!one && (['x', 'y', 'width', 'height'] as const).every((side) => Math.abs(one[side] - other[side]) < 0.5);

function TagStrip({ tags, selectedTagId, onSelectTag, onVisibleTagIdsChange }: TagStripProps) {
  const { width } = useAppWindow();
  const strip = useRef<ScrollView>(null);
  const places = useRef(new Map<string, LayoutRectangle>());
  const offset = useRef(0);
  const reported = useRef('');
  const isCentred = useRef(false);

  function reportVisible() {
    if (tags.some(({ tag_id }) => !places.current.has(tag_id))) return;
    const visible = tags.flatMap(({ tag_id }) => {
      const { x, width: length } = places.current.get(tag_id)!;
      const seen = Math.min(x + length, offset.current + width) - Math.max(x, offset.current);
      return tag_id && seen >= 0.6 * length ? [tag_id] : [];
    });
    if (visible.join() === reported.current) return;
    reported.current = visible.join();
    onVisibleTagIdsChange?.(visible);
  }

  function place(tagId: string, layout: LayoutRectangle) {
    places.current.set(tagId, layout);
    if (tagId === selectedTagId && !isCentred.current) {
      isCentred.current = true;
      // When the row is as long as its pills make it.
      requestAnimationFrame(() =>
        strip.current?.scrollTo({ x: Math.max(0, layout.x + layout.width / 2 - width / 2), animated: false }),
      );
    }
    reportVisible();
  }

  return (
    <Animated.View style={[styles.strip, { width }, loginSoftIn(300, 220, 4)]}>
      <ScrollView
        ref={strip}
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.x;
          reportVisible();
        }}
        contentContainerStyle={styles.pills}
      >
        {tags.map(({ tag_id, tag_name }) => {
          const isSelected = tag_id === selectedTagId;
          return (
            <Pressable
              key={tag_id}
              role="tab"
              aria-selected={isSelected}
              hitSlop={{ top: 8, bottom: 8 }}
              onPress={() => onSelectTag(tag_id)}
              // Behind another page a browser gives it no size.
              onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && place(tag_id, layout)}
              style={[styles.pill, isSelected && styles.selectedPill]}
            >
              <Text style={[styles.pillText, isSelected && styles.selectedPillText]}>{tag_name}</Text>
            </Pressable>
          );
        })}
      </ScrollView>
    </Animated.View>
  );
}

interface FlyingPictureProps {
  picture?: string;
  from: RefObject<WindowRect | null>;
  /** The place of the first card's picture. */
  to: WindowRect | null;
  /** The step, in which the picture flies. */
  within: WindowRect | null;
  /** It flies once for each. */
  token: number;
  onArrived: () => void;
}

/** The first character's picture, on its way from the tapped tag card to the character's own card. */
function FlyingPicture({ picture, from, to, within, token, onArrived }: FlyingPictureProps) {
  const [shown, setShown] = useState<string>();
  const flownToken = useRef(-1);
  const source = useSharedValue<WindowRect | null>(null);
  const target = useSharedValue<WindowRect | null>(null);
  const transitionProgress = useSharedValue(0);
  const transitionOpacity = useSharedValue(0);

  useEffect(() => {
    if (!from.current || !to || !within || !picture) return;
    const inStep = (rect: WindowRect) => ({ ...rect, x: rect.x - within.x, y: rect.y - within.y });
    source.set(inStep(from.current));
    target.set(inStep(to));
    if (flownToken.current === token) return;
    flownToken.current = token;

    const clearTransitionSource = () => {
      from.current = null;
      setShown(undefined);
      onArrived();
    };
    setShown(picture);
    transitionProgress.set(0);
    transitionOpacity.set(1);
    transitionProgress.set(withDelay(300, withTiming(1, { duration: 320 })));
    transitionOpacity.set(
      withDelay(
        760,
        // Slowly at first: the card below is there before the picture is gone.
        withTiming(0, { duration: 140, easing: Easing.in(Easing.cubic) }, (finished) => {
          if (finished) scheduleOnRN(clearTransitionSource);
        }),
      ),
    );
  }, [picture, from, to, within, token, onArrived, source, target, transitionProgress, transitionOpacity]);

  const flight = useAnimatedStyle(() => {
    const start = source.get();
    const end = target.get();
    if (!start || !end) return { opacity: 0 };
    const progress = transitionProgress.get();
    return {
      left: start.x + (end.x - start.x) * progress,
      top: start.y + (end.y - start.y) * progress,
      width: start.width + (end.width - start.width) * progress,
      height: start.height + (end.height - start.height) * progress,
      borderRadius: 12 + 3 * progress,
      opacity: transitionOpacity.get(),
    };
  });

  if (!shown) return null;
  return (
    <Animated.View style={[styles.flying, flight]}>
      <Image source={shown} alt="" contentFit="cover" style={StyleSheet.absoluteFill} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  step: { flex: 1 },
  // Both rows reach the edges of the window.
  strip: { height: 44, marginLeft: -MARGIN },
  pills: { paddingHorizontal: MARGIN, gap: 8 },
  pill: {
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 22,
    borderColor: 'transparent',
    backgroundColor: colors.surfaceHigh,
  },
  selectedPill: { borderColor: 'white' },
  pillText: { fontSize: 12, color: colors.textSoft },
  selectedPillText: { color: colors.text },
  awaited: { borderRadius: 15, overflow: 'hidden' },
  carousel: { flexGrow: 0, flexShrink: 0, marginLeft: -MARGIN },
  dots: {
    height: 12,
    marginTop: 6,
    marginBottom: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: 'rgba(255, 255, 255, 0.35)' },
  litDot: { backgroundColor: 'white' },
  flying: {
    position: 'absolute',
    overflow: 'hidden',
    backgroundColor: colors.surfaceRaised,
    pointerEvents: 'none',
  },
});
