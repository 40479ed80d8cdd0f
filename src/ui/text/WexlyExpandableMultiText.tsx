import Maximize2 from 'lucide-react-native/icons/maximize-2';
import Minimize2 from 'lucide-react-native/icons/minimize-2';
import { Fragment, useState } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextProps,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { piecesOf } from '#/lib/cutText';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import {
  COLLAPSE_ICON_GAP,
  COLLAPSE_ICON_RESERVED_RIGHT,
  COLLAPSE_ICON_SIZE,
  getCollapsedPreviewHeight,
} from './collapseMetrics';
import { LineSpace } from './LineSpace';
import { Gradually } from './LongText';

interface WexlyExpandableMultiTextProps {
  text1Title: string;
  text1: string;
  /** Shown only together with its text. */
  text2Title?: string;
  text2?: string;
  /** Lines shown while collapsed. */
  maxLines?: number;
  fontSize?: number;
  lineHeight?: number;
  /** The end of an opening, also of one that a tap turned back. */
  onExpand?: () => void;
  /** Leaves the text to the screen around it: only the icon in its corner can be pressed. */
  expandIconOnly?: boolean;
  /** Takes the place of the opening where only the icon can be pressed. */
  onExpandPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Its owner scrolls to what has opened. A list that is still at its end would follow the text's. */
const SCROLL_MS = 800;

/** A text's pieces, the first of them with its title. */
const titled = (title: string, text: string) =>
  piecesOf(text).map((piece, place) => ({ title: place === 0 && title, piece }));

/**
 * A card with one or two titled texts that opens to their full length. An owner whose texts change gives it a
 * `key` made of them.
 */
export function WexlyExpandableMultiText({
  text1Title,
  text1,
  text2Title,
  text2,
  maxLines = 2,
  fontSize = 12,
  lineHeight = 16,
  onExpand,
  expandIconOnly = false,
  onExpandPress,
  containerStyle,
}: WexlyExpandableMultiTextProps) {
  const [expanded, setExpanded] = useState(false);
  /** A text without end goes on below the box, which opens only as far as it has been measured. */
  const [hasOpened, setHasOpened] = useState(false);
  const [fullHeight, setFullHeight] = useState(0);
  const [drawnLineHeight, setDrawnLineHeight] = useState(lineHeight);
  const progress = useSharedValue(0);

  const collapsedHeight = getCollapsedPreviewHeight({
    lineHeight: drawnLineHeight,
    collapsedLines: maxLines,
    extraLines: 0,
    verticalBuffer: 2,
  });

  const needsExpand = fullHeight > collapsedHeight + 2;

  const toggle = () => {
    if (expanded) {
      setHasOpened(false);
      progress.set(
        withTiming(0, { duration: 300 }, (finished) => {
          if (finished) scheduleOnRN(setExpanded, false);
        }),
      );
    } else {
      setExpanded(true);
      progress.set(
        withTiming(1, { duration: 300 }, (finished) => {
          if (finished) scheduleOnRN(setHasOpened, true);
          if (onExpand) scheduleOnRN(onExpand);
        }),
      );
    }
  };

  const box = useAnimatedStyle(() =>
    needsExpand ? { height: collapsedHeight + (fullHeight - collapsedHeight) * progress.get() } : {},
  );

  const pieces = [...titled(text1Title, text1), ...(text2 && text2Title ? titled(text2Title, text2) : [])];
  const piecesInBox = pieces[1]?.title ? 2 : 1;
  const draw = (drawn: typeof pieces, props?: TextProps) => (
    <Text {...props} style={[styles.text, { fontSize, lineHeight }]}>
      {drawn.map(({ title, piece }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a piece has no identity but its place
        <Fragment key={place}>
          {place > 0 && '\n'}
          {title && <Text style={styles.title}>{title}: </Text>}
          {piece}
        </Fragment>
      ))}
    </Text>
  );
  const paragraph = (props: TextProps) => draw(pieces.slice(0, piecesInBox), props);

  const icon = (
    <View style={styles.icon}>
      <Icon icon={expanded ? Minimize2 : Maximize2} size={14} color="rgba(255, 255, 255, 0.8)" />
    </View>
  );

  const texts = (
    <>
      <View style={styles.column}>
        <Animated.View style={[styles.box, box]}>
          {paragraph({ numberOfLines: expanded ? undefined : maxLines })}
        </Animated.View>
        {hasOpened && (
          <Gradually delay={SCROLL_MS}>
            {pieces.slice(piecesInBox).map((piece, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: as above
              <Fragment key={place}>{draw([piece])}</Fragment>
            ))}
          </Gradually>
        )}
      </View>
      <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.unseen}>
        {paragraph({ onLayout: ({ nativeEvent }) => setFullHeight(nativeEvent.layout.height) })}
        <LineSpace
          style={{ fontSize, lineHeight }}
          onLayout={({ nativeEvent }) => setDrawnLineHeight(nativeEvent.layout.height)}
        />
      </View>
    </>
  );

  if (expandIconOnly) {
    return (
      <View style={[styles.card, containerStyle]}>
        <View style={needsExpand && styles.besideIcon}>{texts}</View>
        {needsExpand && (
          <Pressable
            role="button"
            aria-label={text1Title}
            aria-expanded={expanded}
            hitSlop={8}
            onPress={onExpandPress ?? toggle}
            style={({ pressed }) => [styles.cornerIcon, pressed && styles.pressed]}
          >
            {icon}
          </Pressable>
        )}
      </View>
    );
  }

  return (
    <View style={[styles.card, containerStyle]}>
      <Pressable
        role={needsExpand ? 'button' : undefined}
        aria-expanded={needsExpand ? expanded : undefined}
        disabled={!needsExpand}
        onPress={toggle}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        {texts}
        {needsExpand && icon}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: '80%',
    alignSelf: 'center',
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: COLLAPSE_ICON_GAP },
  besideIcon: { paddingRight: COLLAPSE_ICON_RESERVED_RIGHT, paddingBottom: 2 },
  pressed: { opacity: 0.7 },
  column: { flexShrink: 1 },
  box: { overflow: 'hidden' },
  unseen: {
    position: 'absolute',
    left: 0,
    right: COLLAPSE_ICON_RESERVED_RIGHT,
    top: 0,
    opacity: 0,
    pointerEvents: 'none',
  },
  text: { color: colors.textSecondary },
  title: { color: colors.text },
  icon: {
    width: COLLAPSE_ICON_SIZE,
    height: COLLAPSE_ICON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cornerIcon: { position: 'absolute', right: 2, bottom: 2 },
});
