import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { WholeWordsProps } from './WholeWords';

/** Each text is measured once; the browser has no such property. */
export const WholeWords = (props: WholeWordsProps) => <Fitted key={props.children} {...props} />;

function Fitted({ style, ...rest }: WholeWordsProps) {
  const text = useRef<Text>(null);
  const [share, setShare] = useState(1);
  useLayoutEffect(() => {
    const element = text.current as unknown as HTMLElement;
    element.style.overflowWrap = 'normal';
    const { clientWidth, scrollWidth } = element;
    if (scrollWidth > clientWidth) setShare(clientWidth / scrollWidth);
  }, []);
  const { fontSize = 14 } = StyleSheet.flatten(style) ?? {};
  return <Text ref={text} {...rest} style={[style, share < 1 && { fontSize: fontSize * share }]} />;
}
