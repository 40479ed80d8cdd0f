import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { getChatStreamingCache } from '#/chat/core/getChatStreamingCache';
import { getFontSizeConfig } from '#/chat/settings/getFontSizeConfig';
import { useAppWindow } from '#/platform/appWindow';
import { hexToRgba } from '#/ui/colorMath';
import { ScaledSheet, s } from '#/ui/ScaledSheet';
import { AnimationLoading } from './AnimationLoading';
import { bubbleLook, bubbleWidth } from './Bubble';
import { MessageRenderer } from './MessageRenderer';
import { CONTROLS_HEIGHT } from './ReplyControls';
import { useChatColors } from './useChatColors';
import type { TextColors } from './useTextLook';

/** Points that the bubble grows in a second. */
const SPEED = 220;
const CAP_TIME = 150;
const FADE_HEIGHT = 80;

const appearing: CSSAnimationProperties = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 1200,
};

/** How long the bubble takes to get from one height to another. */
export const growthTime = (from: number, to: number): number =>
  Math.min(220, Math.max(80, Math.round((Math.abs(to - from) / SPEED) * 1000)));

/** The height up to which the list follows, in a window of this height. */
export const capOf = (windowHeight: number): number => Math.max(80, windowHeight - s(210) - 26);

interface Props {
  characterId: string;
  isStory: boolean;
  /** The list is to stop following, so that a long reply can be read from its beginning. */
  onReachMaxHeight: () => void;
}

/**
 * The reply that is being written: three dots, then a text that grows a little behind the height of its bubble,
 * which a hidden copy with the next words gives.
 */
export function StreamingMessageBubble({ characterId, isStory, onReachMaxHeight }: Props) {
  const { bubbleBgColor, loadingBgColor, textNormalColor, textHighlightColor } = useChatColors(characterId);
  const cap = capOf(useAppWindow().height);
  const store = getChatStreamingCache(characterId);
  const { isGenerating, isWaiting, hasText } = useStore(
    store,
    useShallow((state) => {
      const hasText = state.text.trim() !== '';
      return {
        isGenerating: state.isGenerating,
        isWaiting: state.isWaitingForFirstChunk && !hasText,
        hasText,
      };
    }),
  );
  const { lineHeight } = getFontSizeConfig(useChatPersistStore((state) => state.chatFontSize));
  const [growth, setGrowth] = useState({ width: 0, height: 0, time: 0 });
  /** Nobody follows the bubble any more: it may be as high as it likes. */
  const [isFree, setIsFree] = useState(() => !store.getState().isUserAtBottom);

  const isOverCap = !isFree && growth.height > cap;
  useEffect(() => {
    if (!isOverCap) return;
    const timer = setTimeout(() => {
      setIsFree(true);
      onReachMaxHeight();
    }, CAP_TIME);
    return () => clearTimeout(timer);
  }, [isOverCap, onReachMaxHeight]);

  if (!isGenerating) return null;

  const color = isWaiting ? loadingBgColor : (bubbleBgColor ?? 'rgba(0,0,0,0.65)');
  const text = { characterId, isStory, textNormalColor, textHighlightColor };
  const spacerHeight = Math.round(lineHeight * 0.75);
  const spacer = <View style={{ height: spacerHeight }} />;
  const time = isFree ? 0 : isOverCap ? CAP_TIME : growth.time;

  return (
    <Animated.View style={[styles.row, { paddingBottom: CONTROLS_HEIGHT - spacerHeight }, appearing]}>
      <View style={{ width: bubbleWidth(isStory) }}>
        <Animated.View
          style={[
            styles.bubble,
            bubbleLook('character', color),
            hasText &&
              growth.height > 0 && {
                width: growth.width,
                height: isFree ? growth.height : Math.min(cap, growth.height),
              },
            { transitionProperty: 'height', transitionDuration: time, transitionTimingFunction: 'linear' },
          ]}
        >
          {isWaiting ? (
            <AnimationLoading />
          ) : (
            <>
              <ReplyText part="text" {...text} />
              {spacer}
              <LinearGradient
                colors={[hexToRgba(color, 0), color]}
                locations={[0.5, 1]}
                style={styles.fade}
              />
              <View style={styles.cursor} />
            </>
          )}
        </Animated.View>
        {hasText && (
          <View
            aria-hidden
            importantForAccessibility="no-hide-descendants"
            style={[bubbleLook('character'), styles.measure]}
            onLayout={({ nativeEvent }) => {
              // A browser rounds: one point too few would push a word into the next line.
              const width = Math.ceil(nativeEvent.layout.width) + 1;
              const height = Math.ceil(nativeEvent.layout.height);
              setGrowth((old) => ({
                width,
                height,
                time: old.height ? growthTime(old.height, height) : 0,
              }));
            }}
          >
            <ReplyText part="layoutText" {...text} />
            {spacer}
          </View>
        )}
      </View>
    </Animated.View>
  );
}

interface ReplyTextProps extends TextColors {
  characterId: string;
  isStory: boolean;
  part: 'text' | 'layoutText';
}

/** The text alone changes with every few letters, and only it is drawn again for them. */
function ReplyText({ characterId, part, ...drawing }: ReplyTextProps) {
  const text = useStore(getChatStreamingCache(characterId), (state) => state[part]);
  return <MessageRenderer text={text} isStreaming {...drawing} />;
}

const styles = {
  ...ScaledSheet.create({ row: { marginTop: 12, paddingHorizontal: 10 } }),
  ...StyleSheet.create({
    bubble: { alignSelf: 'flex-start' },
    measure: { position: 'absolute', top: 0, left: 0, opacity: 0, pointerEvents: 'none' },
    // The newest line comes out of the bubble's ground.
    fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: FADE_HEIGHT, pointerEvents: 'none' },
    cursor: {
      position: 'absolute',
      left: 12,
      bottom: 8,
      width: 6,
      height: 6,
      borderRadius: 3,
      backgroundColor: 'rgba(255,255,255,0.75)',
    },
  }),
};
