/*
 * Turns marked text into nested Text elements by recursion. The first pattern in the list that
 * matches splits the text into what is before, inside and after the marks, and each piece is
 * searched again until nothing matches.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

interface Props {
  children: string;
  style?: StyleProp<TextStyle>;
}

/** The marks of markdown that short texts use; "_" counts only around whole words. */
const MARKS = [
  { pattern: /\*\*(?=\S)(.+?)(?<=\S)\*\*/s, style: 'bold' },
  { pattern: /(?<!\w)__(?=\S)(.+?)(?<=\S)__(?!\w)/s, style: 'bold' },
  { pattern: /~~(?=\S)(.+?)(?<=\S)~~/s, style: 'struck' },
  { pattern: /\*(?=[^\s*])(.+?)(?<=[^\s*])\*/s, style: 'italic' },
  { pattern: /(?<!\w)_(?=[^\s_])(.+?)(?<=[^\s_])_(?!\w)/s, style: 'italic' },
] as const;

function emphasize(text: string): ReactNode {
  // The list's order decides, not the place in the text. Double marks must come before single
  // ones: italic first would take "*a*" out of "**a**" and leave a star on each side.
  for (const { pattern, style } of MARKS) {
    const match = pattern.exec(text);
    if (!match) continue;
    return (
      <>
        {emphasize(text.slice(0, match.index))}
        <Text style={styles[style]}>{emphasize(match[1]!)}</Text>
        {emphasize(text.slice(match.index + match[0].length))}
      </>
    );
  }
  return text;
}

/** A text with **bold**, *italic* and ~~struck~~ parts. */
export function EmphasizedText({ children, style }: Props) {
  return <Text style={style}>{emphasize(children)}</Text>;
}

const styles = StyleSheet.create({
  bold: { fontWeight: '700' },
  italic: { fontStyle: 'italic' },
  struck: { textDecorationLine: 'line-through' },
});
