import { interpolate, type SharedValue } from 'react-native-reanimated';

/** What a scrolled profile stands on. */
export const PAGE_COLOR = 'rgb(51, 23, 22)';

const FADE_START = 150;
export const FADE_END = 450;

/** How far the page has turned from its picture to its plain ground, from 0 to 1. */
export function scrolledAway(offset: number): number {
  'worklet';
  return interpolate(offset, [FADE_START, FADE_END], [0, 1], 'clamp');
}

/** What the page hands to its list. */
export interface PageScrolling {
  /** The list writes its offset here; only animations read it. */
  scrollY: SharedValue<number>;
  /** How far below the top of the page the list starts. */
  headerOffset: number;
  onListRendered: () => void;
}
