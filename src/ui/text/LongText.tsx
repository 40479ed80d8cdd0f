import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { piecesOf } from '#/lib/cutText';

/** So many at a time: the page answers in between. */
const STEP = 4;

interface GraduallyProps {
  children: ReactNode[];
  /** Nothing is drawn for so many milliseconds. Else the first ones are there at once. */
  delay?: number;
}

/** Draws its children little by little. */
export function Gradually({ children, delay = 0 }: GraduallyProps) {
  const [drawn, setDrawn] = useState(delay ? 0 : STEP);
  const isDone = drawn >= children.length;
  useEffect(() => {
    if (isDone) return;
    const timer = setTimeout(() => setDrawn((count) => count + STEP), drawn ? 16 : delay);
    return () => clearTimeout(timer);
  }, [isDone, drawn, delay]);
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
