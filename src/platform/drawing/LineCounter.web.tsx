import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LineCounterProps } from './LineCounter';

/** A browser reports no lines: the text's height is compared with that of one line. */
export function LineCounter({ style, children, headLines = 0, onCount }: LineCounterProps) {
  const text = useRef<Text & Element>(null);
  const line = useRef<Text & Element>(null);
  const counted = useEffectEvent(onCount);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another text is counted even if it is as high
  useEffect(() => {
    const observer = new ResizeObserver(() => {
      if (!text.current || !line.current) return;
      const lineHeight = contentHeight(line.current);
      // On a page that is out of view nothing has a height.
      if (!(lineHeight > 0)) return;
      const lines = Math.round(contentHeight(text.current) / lineHeight);
      counted(lines, headLines && lengthAbove(text.current, headLines / lines));
    });
    observer.observe(text.current!);
    return () => observer.disconnect();
  }, [children, headLines]);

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

/** How many characters of a plain text stand in this upper part of it. */
function lengthAbove(element: Element, part: number): number {
  let [low, high] = [0, element.textContent.length];
  if (part >= 1) return high;
  const { top, height } = element.getBoundingClientRect();
  const range = document.createRange();
  range.setStart(element.firstChild!, 0);
  while (low < high) {
    const middle = Math.ceil((low + high) / 2);
    range.setEnd(element.firstChild!, middle);
    if (range.getBoundingClientRect().bottom <= top + height * part + 2) low = middle;
    else high = middle - 1;
  }
  return low;
}

/** In fractions of a point, and whatever an animation around it scales. */
const contentHeight = (element: Element) => Number.parseFloat(getComputedStyle(element).height);

const styles = StyleSheet.create({
  copy: { position: 'absolute', top: 0, left: 0, right: 0, height: 0, overflow: 'hidden', opacity: 0 },
  bare: { paddingTop: 0, paddingBottom: 0 },
});
