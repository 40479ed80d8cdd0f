import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { piecesOf } from '#/lib/cutText';

/** So many at a time: the page answers in between. */
const STEP = 4;

/** Draws the first of its children at once, and the others little by little. */
export function Gradually({ children }: { children: ReactNode[] }) {
  const [drawn, setDrawn] = useState(STEP);
  const isDone = drawn >= children.length;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each step leads to the next
  useEffect(() => {
    if (isDone) return;
    const timer = setTimeout(() => setDrawn((count) => count + STEP), 16);
    return () => clearTimeout(timer);
  }, [isDone, drawn]);
  return children.slice(0, drawn);
}

/** A text that may be as long as a book. */
export const LongText = ({ style, children }: { style?: StyleProp<TextStyle>; children: string }) => (
  <Gradually>
    {piecesOf(children).map((piece, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a piece has no identity but its place
      <Text key={place} style={style}>
        {piece}
      </Text>
    ))}
  </Gradually>
);
