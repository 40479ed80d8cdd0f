import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';

export interface LineCounterProps {
  /** That of the visible text. */
  style?: StyleProp<TextStyle>;
  children: ReactNode;
  /** Of so many first lines, the characters are counted too. The children must then be a plain text. */
  headLines?: number;
  /** Called once the text is laid out, and again for another text or another number of lines. */
  onCount: (lines: number, headLength: number) => void;
}

/** Counts the lines that a text takes, on an invisible copy of it that is as wide as the parent. */
export function LineCounter({ style, children, headLines = 0, onCount }: LineCounterProps) {
  return (
    <View aria-hidden style={styles.copy}>
      <Text
        style={style}
        onTextLayout={({ nativeEvent: { lines } }) =>
          onCount(
            lines.length,
            lines.slice(0, headLines).reduce((sum, { text }) => sum + text.length, 0),
          )
        }
      >
        {children}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  copy: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
});
