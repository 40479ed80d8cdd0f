import { Text, type TextProps } from 'react-native';

export interface WholeWordsProps extends TextProps {
  children: string;
}

/** A short label that never breaks inside a word: its letters shrink until the longest one fits. */
export const WholeWords = ({ children, ...rest }: WholeWordsProps) => (
  <Text adjustsFontSizeToFit numberOfLines={children.split(/\s+/).length} {...rest}>
    {children}
  </Text>
);
