import { type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { getAppWindow } from '#/platform/drawing/appWindow';

/** Every screen is drawn for a window this wide; other windows scale it, up to a point. */
const DESIGN_WIDTH = 375;
const LARGEST_FACTOR = 1.3;

// Read once: turning or resizing the window later changes no size.
const factor = Math.min(getAppWindow().width / DESIGN_WIDTH, LARGEST_FACTOR);

/** A size of the design, in points of this device. */
export const s = (size: number): number => size * factor;

/** Numbers that are not lengths. */
const unscaled = new Set([
  'flex',
  'flexGrow',
  'flexShrink',
  'zIndex',
  'elevation',
  'opacity',
  'shadowOpacity',
  'aspectRatio',
  'fontWeight',
]);

type NamedStyles<T> = { [P in keyof T]: ViewStyle | TextStyle | ImageStyle };

function scale(style: object): object {
  return Object.fromEntries(
    Object.entries(style).map(([key, value]) => [
      key,
      typeof value === 'number' && !unscaled.has(key) ? s(value) : value,
    ]),
  );
}

/** Style sheets written in points of the design. A size computed with `s` does not belong in one. */
export const ScaledSheet = {
  // biome-ignore lint/suspicious/noExplicitAny: the same signature as the platform's own style sheets
  create<T extends NamedStyles<T> | NamedStyles<any>>(styles: T & NamedStyles<any>): T {
    return StyleSheet.create(
      Object.fromEntries(Object.entries(styles).map(([name, style]) => [name, scale(style)])),
    ) as T;
  },
};
