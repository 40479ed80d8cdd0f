import type { VerticalGradientProps } from './VerticalGradient';

/** Whatever its size, it looks the same: there is nothing to measure, as there is for gradients at an angle. */
export function VerticalGradient({ colors, locations }: VerticalGradientProps) {
  const stops = colors.map((color, i) => `${color} ${locations[i]! * 100}%`);
  const backgroundImage = `linear-gradient(${stops.join(',')})`;
  return <div style={{ position: 'absolute', inset: 0, pointerEvents: 'none', backgroundImage }} />;
}
