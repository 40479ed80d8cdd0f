import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LineCounterProps } from './LineCounter';

/** A browser reports no lines: the text's height is compared with that of one line. */
export function LineCounter({ style, children, onCount }: LineCounterProps) {
  const text = useRef<Text & Element>(null);
  const line = useRef<Text & Element>(null);
  const counted = useEffectEvent(onCount);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another text is counted even if it is as high
  useEffect(() => {
    const observer = new ResizeObserver(() => {
      if (!text.current || !line.current) return;
      const lineHeight = contentHeight(line.current);
      // On a page that is out of view nothing has a height.
      if (lineHeight > 0) counted(Math.round(contentHeight(text.current) / lineHeight));
    });
    observer.observe(text.current!);
    return () => observer.disconnect();
  }, [children]);

  return (
    <View aria-hidden style={styles.copy}>
      <Text ref={text} style={[style, styles.bare]}>
        {children}
      </Text>
      <Text ref={line} style={[style, styles.bare]}>
        {'\u00A0'}
      </Text>
    </View>
  );
}

/** In fractions of a point, and whatever an animation around it scales. */
const contentHeight = (element: Element) => Number.parseFloat(getComputedStyle(element).height);

const styles = StyleSheet.create({
  copy: { position: 'absolute', top: 0, left: 0, right: 0, height: 0, overflow: 'hidden', opacity: 0 },
  bare: { paddingTop: 0, paddingBottom: 0 },
});
