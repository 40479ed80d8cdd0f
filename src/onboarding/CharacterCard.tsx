/*
 * Draws one selectable portrait card and, inside it, a row of tags that can be opened to a second
 * row. The parent owns the selection: a press only reports the character's id, and the mark
 * appears when `selected` comes back. The card itself remembers which picture address has finished
 * loading, its entrance animation, and whether the tags are open. After layout it can report where
 * its picture stands in the window, for a parent that brings the picture there by itself.
 */
import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import Star from 'lucide-react-native/icons/star';
import { type ComponentProps, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { type CSSTransitionProperties, FadeIn, LinearTransition } from 'react-native-reanimated';
import { useTranslation } from '#/i18n/useTranslation';
import { loginSoftIn } from '#/login/loginAnimations';
import { measureInAppWindow, type WindowRect } from '#/platform/drawing/appWindow';
import { Icon } from '#/ui/icons/Icon';
import { ImageSkeleton } from '#/ui/loading/ImageSkeleton';
import { colors } from '#/ui/theme/colors';
import { fitCardTags } from './fitCardTags';
import { formatCompactCount } from './formatCompactCount';
import type { StarterPickCharacter } from './starterPicksApi';

interface Props {
  item: StarterPickCharacter;
  /**
   * Staggers the entrance: the first number given to `loginSoftIn` is 320 for index 0 and 460 for
   * index 2. It is read at the first render only, and not when the picture arrives by itself.
   */
  index: number;
  selected: boolean;
  onSelectCharacter: (characterId: string) => void;
  /**
   * The outer size. Padding of 2 and a border of 1.5 on both sides make the picture 7 narrower and
   * 7 lower than the card. The width also decides how many tags fit.
   */
  cardWidth: number;
  cardHeight: number;
  /** Its picture arrives by itself, and the card appears under it. */
  useTagProxyTransition?: boolean;
  /** Told where the picture stands in the window. */
  onInnerCardMeasured?: (rect: WindowRect) => void;
}

/** A character to start with: the portrait, with who made it, its name, tags and counters. */
export function CharacterCard({
  item,
  index,
  selected,
  onSelectCharacter,
  cardWidth,
  cardHeight,
  useTagProxyTransition: isFlownTo = false,
  onInnerCardMeasured,
}: Props) {
  const { character_id, nickname, image_url, creator_nickname } = item;
  // The inner view is measured, not the frame, so the rectangle leaves out border and padding.
  // `onLayout` alone tells a position within the parent, which is why the window is asked.
  const picture = useRef<View>(null);
  // It comes in once, however the picture's flight ends.
  const [entrance] = useState(() =>
    isFlownTo
      ? { card: loginSoftIn(760, 180, 0), texts: loginSoftIn(790, 180, 0) }
      : { card: loginSoftIn(320 + 70 * index, 250, 10), texts: loginSoftIn(0, 180, 0) },
  );
  /** The address whose loading has ended, well or not. */
  const [loaded, setLoaded] = useState<string>();

  // The skeleton compares addresses instead of keeping a flag, so when the card gets another
  // `image_url` it shows again without a reset, and a failed load ends it too. The check mark
  // stays mounted and changes only its opacity, which lets it fade both ways. The key on
  // `CardTags` closes the tags again when the card gets another character.
  return (
    <Animated.View style={entrance.card}>
      <Pressable
        role="radio"
        aria-checked={selected}
        aria-label={nickname}
        onPress={() => onSelectCharacter(character_id)}
        style={[styles.frame, { width: cardWidth, height: cardHeight }, selected && styles.selected]}
      >
        <View
          ref={picture}
          onLayout={() =>
            onInnerCardMeasured &&
            measureInAppWindow(picture.current, (rect) => {
              // A rectangle without area is held back, since no picture can be placed by it.
              // Layout can happen again, so the callback has to bear several calls.
              if (rect.width > 0 && rect.height > 0) onInnerCardMeasured(rect);
            })
          }
          style={styles.picture}
        >
          <Image
            source={image_url}
            alt=""
            contentFit="cover"
            onLoad={() => setLoaded(image_url)}
            onError={() => setLoaded(image_url)}
            style={StyleSheet.absoluteFill}
          />
          <ImageSkeleton visible={loaded !== image_url} />
          <Animated.View style={[styles.texts, entrance.texts]}>
            <LinearGradient colors={['transparent', 'rgba(0, 0, 0, 0.82)']} style={styles.shade} />
            <LinearGradient colors={['rgba(0, 0, 0, 0.4)', 'transparent']} style={styles.topShade} />
            {creator_nickname ? (
              <Text numberOfLines={1} style={[styles.creator, selected && styles.besideCheck]}>
                @{creator_nickname}
              </Text>
            ) : null}
            <Animated.View
              aria-hidden
              style={[
                styles.check,
                marking,
                { opacity: selected ? 1 : 0, transitionDuration: selected ? 180 : 140 },
              ]}
            >
              <Icon icon={CircleCheck} />
            </Animated.View>
            <Text style={styles.name}>{nickname}</Text>
            <CardTags key={character_id} tags={item.tags} cardWidth={cardWidth} />
            <View style={styles.counts}>
              <Count icon={MessageCircleMore} count={item.total_messages} />
              <Count icon={Star} count={item.fans_count} />
            </View>
          </Animated.View>
        </View>
      </Pressable>
    </Animated.View>
  );
}

/** One line of tags; the arrow after them shows a second one. */
function CardTags({ tags, cardWidth }: { tags: StarterPickCharacter['tags']; cardWidth: number }) {
  const { t } = useTranslation();
  // Goes one way: nothing here closes the tags again, only a new mount does.
  const [expanded, setExpanded] = useState(false);
  // The description wins over the alias, and a tag with neither yields an empty array, which
  // `flatMap` drops. Missing tags count as none.
  const labels = (tags ?? []).flatMap(({ desc, alias }) => desc || alias || []);
  const collapsedVisibleCount = fitCardTags(labels, cardWidth);
  // With 5 labels of which 3 fit, the first 3 are shown and the arrow follows them.
  const hasTagOverflow = collapsedVisibleCount < labels.length;
  // Comes after the hooks, which React needs to run in the same order at each render.
  if (labels.length === 0) return null;
  // 28 is one row of tags; 64 is two rows of 28 with the gap of 8 between them, and what goes
  // beyond is cut off. Labels serve as keys, so the tags already shown stay mounted on opening and
  // only the added ones fade in. Their delay counts from the start of the list: index 3 waits 105
  // ms.
  return (
    <Animated.View style={[styles.tags, resizing, { maxHeight: expanded ? 64 : 28 }]}>
      {(expanded ? labels : labels.slice(0, collapsedVisibleCount)).map((label, index) => (
        <Animated.View
          key={label}
          entering={FadeIn.delay(35 * index).duration(180)}
          layout={LinearTransition.duration(220)}
          style={styles.tag}
        >
          <Text numberOfLines={1} style={styles.tagText}>
            {label}
          </Text>
        </Animated.View>
      ))}
      {hasTagOverflow && !expanded && (
        <Pressable
          role="button"
          aria-label={t('Show more')}
          hitSlop={6}
          onPress={() => setExpanded(true)}
          style={styles.arrow}
        >
          <Icon icon={ChevronRight} size={12} />
        </Pressable>
      )}
    </Animated.View>
  );
}

/**
 * A counter that is missing at run time is shown as 0, although the type promises a number.
 */
function Count({ icon, count }: { icon: ComponentProps<typeof Icon>['icon']; count: number }) {
  return (
    <View style={styles.count}>
      <Icon icon={icon} />
      <Text style={styles.countText}>{formatCompactCount(count ?? 0)}</Text>
    </View>
  );
}

/**
 * Lasts as long as the tags' `LinearTransition`, so the box and the tags in it move together.
 */
const resizing: CSSTransitionProperties = {
  transitionProperty: 'maxHeight',
  transitionDuration: 220,
};

/**
 * The duration is set where this is used: 180 ms to appear and 140 ms to vanish.
 */
const marking: CSSTransitionProperties = { transitionProperty: 'opacity' };

/**
 * Some numbers depend on each other. The heights of `tag` and `arrow` and the `gap` of `tags` make
 * up the 28 and 64 in `CardTags`. The frame has a transparent border when not selected, so
 * selecting changes the colour and moves nothing. `besideCheck` pulls the creator's line in from
 * 12 to 42 on the right, which keeps it clear of the check mark.
 */
const styles = StyleSheet.create({
  frame: { padding: 2, borderWidth: 1.5, borderRadius: 15, borderColor: 'transparent' },
  selected: { borderColor: 'white' },
  picture: {
    flex: 1,
    borderRadius: 13,
    overflow: 'hidden',
    backgroundColor: colors.surfaceRaised,
  },
  texts: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', padding: 12 },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 180 },
  topShade: { position: 'absolute', left: 0, right: 0, top: 0, height: 48 },
  creator: {
    position: 'absolute',
    top: 12,
    left: 12,
    right: 12,
    fontSize: 10,
    color: 'rgba(255, 255, 255, 0.85)',
  },
  besideCheck: { right: 42 },
  check: { position: 'absolute', top: 10, right: 10, borderRadius: 12, backgroundColor: colors.accent },
  name: { fontSize: 20, fontWeight: '700', fontStyle: 'italic', color: colors.text },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 7, overflow: 'hidden' },
  tag: {
    height: 28,
    maxWidth: '100%',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: 22,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  tagText: { fontSize: 10, color: colors.text },
  arrow: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  counts: { flexDirection: 'row', gap: 12, marginTop: 8 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  countText: { fontSize: 10, color: colors.text },
});
