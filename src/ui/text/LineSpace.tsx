import { Text, type TextProps } from 'react-native';

interface Props extends Pick<TextProps, 'onLayout' | 'style'> {
  lines?: number;
}

/**
 * Takes the room of so many lines in the style of a text. Only a text knows it: the system may draw letters larger,
 * and small ones more so than large ones.
 */
export const LineSpace = ({ lines = 1, ...rest }: Props) => (
  <Text aria-hidden {...rest}>{`${'\n'.repeat(lines - 1)}\u00a0`}</Text>
);
