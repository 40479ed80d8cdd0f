import type { ScrollViewProps } from 'react-native';

/** For a scroll view: what leaves it at the top fades away there. */
export const fadingTop: Pick<ScrollViewProps, 'fadingEdgeLength' | 'style'> = {
  fadingEdgeLength: { start: 24, end: 0 },
};
