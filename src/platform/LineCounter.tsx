import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';

export interface LineCounterProps {
  /** That of the visible text. */
  style?: StyleProp<TextStyle>;
  children: ReactNode;
  /** Called once the text is laid out, and again for another text or another number of lines. */
  onCount: (lines: number) => void;
}

/** Counts the lines that a text takes, on an invisible copy of it that is as wide as the parent. */
export function LineCounter({ style, children, onCount }: LineCounterProps) {
  return (
    <View aria-hidden style={styles.copy}>
      <Text style={style} onTextLayout={({ nativeEvent }) => onCount(nativeEvent.lines.length)}>
        {children}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  copy: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
});
