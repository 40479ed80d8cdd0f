import { createElement } from 'react';
import { type StyleProp, Text, type TextProps, type TextStyle } from 'react-native';

interface HighlightedTextProps extends Omit<TextProps, 'children'> {
  /** A translated text that may mark spans as <highlight>…</highlight>. */
  text: string;
  highlightStyle: StyleProp<TextStyle>;
}

export function HighlightedText({ text, highlightStyle, ...props }: HighlightedTextProps) {
  // Every second piece stood between two tags.
  const pieces = text
    .split(/<\/?highlight>/)
    .map((piece, index) => (index % 2 ? createElement(Text, { style: highlightStyle }, piece) : piece));
  return createElement(Text, props, ...pieces);
}
