import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { colors } from '#/ui/theme/colors';

const SMALLEST_THUMB = 20;

/** The thumb for a scroll offset; it shrinks while the content is pulled past an end. */
export function thumbAt(offset: number, contentHeight: number, viewHeight: number) {
  const base = Math.max((viewHeight / contentHeight) * viewHeight, SMALLEST_THUMB);
  const range = contentHeight - viewHeight;
  const pulled = (distance: number) => base * Math.max(0.5, 1 - distance / 100);
  if (offset < 0) return { height: pulled(-offset), top: 0 };
  if (offset > range) {
    const height = pulled(offset - range);
    return { height, top: viewHeight - height };
  }
  return { height: base, top: (offset / range) * (viewHeight - base) };
}

export interface CustomScrollViewHandle {
  scrollTo: ScrollView['scrollTo'];
  scrollToEnd: ScrollView['scrollToEnd'];
}

interface CustomScrollViewProps extends ScrollViewProps {
  ref?: Ref<CustomScrollViewHandle>;
  showScrollbar?: boolean;
  scrollbarTrackStyle?: StyleProp<ViewStyle>;
  scrollbarThumbStyle?: StyleProp<ViewStyle>;
}

/** A vertical scroll view with a thin bar of its own; it fills its parent. */
export function CustomScrollView({
  ref,
  children,
  showScrollbar = true,
  scrollbarTrackStyle,
  scrollbarThumbStyle,
  onScroll,
  onContentSizeChange,
  style,
  ...scrollViewProps
}: CustomScrollViewProps) {
  const scrollView = useRef<ScrollView>(null);
  const measuring = useRef<ReturnType<typeof setTimeout>>(undefined);
  const thumbHeight = useSharedValue(0);
  const thumbTop = useSharedValue(0);

  useImperativeHandle(ref, () => ({
    scrollTo: (...options) => scrollView.current?.scrollTo(...options),
    scrollToEnd: (...options) => scrollView.current?.scrollToEnd(...options),
  }));

  useEffect(() => () => clearTimeout(measuring.current), []);

  const followScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    onScroll?.(event);
    const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
    if (contentSize.height <= layoutMeasurement.height) {
      thumbHeight.set(0);
      return;
    }
    const thumb = thumbAt(contentOffset.y, contentSize.height, layoutMeasurement.height);
    thumbHeight.set(thumb.height);
    thumbTop.set(thumb.top);
  };

  const followContent = (width: number, height: number) => {
    onContentSizeChange?.(width, height);
    clearTimeout(measuring.current);
    measuring.current = setTimeout(() => {
      // The platform's types don't say that a scroll view can be measured.
      (scrollView.current as unknown as View | null)?.measure((_x, _y, _width, viewHeight) => {
        if (!(height > viewHeight)) {
          thumbHeight.set(0);
          return;
        }
        const thumb = thumbAt(0, height, viewHeight);
        thumbHeight.set(thumb.height);
        thumbTop.set(thumb.top);
      });
    }, 100);
  };

  const { height: windowHeight } = useAppWindow();
  const track = useAnimatedStyle(() => ({
    opacity: thumbHeight.get() > 0 && thumbHeight.get() < windowHeight ? 1 : 0,
  }));
  const thumb = useAnimatedStyle(() => ({
    height: thumbHeight.get(),
    transform: [{ translateY: thumbTop.get() }],
  }));

  return (
    <View style={[styles.control, style]}>
      <ScrollView
        {...scrollViewProps}
        ref={scrollView}
        style={styles.scrollView}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={followScroll}
        onContentSizeChange={followContent}
      >
        {children}
      </ScrollView>
      {showScrollbar && (
        <Animated.View style={[styles.track, scrollbarTrackStyle, track]}>
          <Animated.View style={[styles.thumb, scrollbarThumbStyle, thumb]} />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  control: { flex: 1 },
  scrollView: { flex: 1 },
  track: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 1,
    width: 3,
    borderRadius: 1.5,
    backgroundColor: colors.surfaceHigh,
    pointerEvents: 'none',
  },
  thumb: { width: 3, borderRadius: 1.5, backgroundColor: 'rgba(255, 255, 255, 0.5)' },
});
