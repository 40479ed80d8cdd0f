import { Extrapolation, interpolate } from 'react-native-reanimated';
import { cubicSplineCoefficients, type Spline, spline } from './cubicSpline';

/** The way that the days of the map take as they recede. */
export interface CorridorPath {
  /** What the curves are drawn over: about the distance from one day to the next. */
  floor: number;
  sideways: Spline;
  scale: Spline;
}

export function corridorPath(windowHeight: number): CorridorPath {
  const floor = Math.max(1, (windowHeight - 300) / 3);
  const along = (...floors: number[]) => floors.map((count) => count * floor);
  return {
    floor,
    sideways: cubicSplineCoefficients(along(0, 0.5, 1, 1.5, 2, 3), [0, 20, -70, 0, 170, 500]),
    scale: cubicSplineCoefficients(along(0, 1, 2, 3), [1, 0.7, 0.4, 0.3]),
  };
}

/** How a day is drawn that stands so far behind the front, or before it when that is below 0. */
export function placeInCorridor(distance: number, { floor, sideways, scale }: CorridorPath) {
  'worklet';
  const way = Math.min(Math.max(distance, 0), 3 * floor);
  return {
    scale: spline(way, scale),
    translateX: spline(way, sideways),
    translateY: interpolate(
      distance,
      [-100, 0, floor, 2 * floor, 3 * floor],
      [5, -88, -180, -180, -50],
      Extrapolation.CLAMP,
    ),
  };
}
