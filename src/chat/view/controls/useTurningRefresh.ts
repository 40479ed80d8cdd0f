import { useState } from 'react';
import type { CSSTransitionProperties } from 'react-native-reanimated';

/** The sign is seen turning before anything takes its place. */
const LEAD_MS = 100;

const turning: CSSTransitionProperties = { transitionProperty: 'transform', transitionDuration: 600 };

/** For a refresh button in an animated view, which turns once with each press. */
export function useTurningRefresh(refresh: () => unknown) {
  const [turns, setTurns] = useState(0);
  return {
    style: [turning, { transform: [{ rotate: `${-360 * turns}deg` }] }],
    press() {
      setTurns(turns + 1);
      setTimeout(() => refresh(), LEAD_MS);
    },
  };
}
