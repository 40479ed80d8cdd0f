import { View, type ViewStyle } from 'react-native';
import type { GradientMaskProps } from './GradientMask';

/** The gradient as a picture: unlike the gradients of style sheets, those of SVG take a start and an end. */
function gradientPicture({ colors, locations, start, end }: Omit<GradientMaskProps, 'children'>): string {
  const { x: x1, y: y1 } = start ?? { x: 0, y: 0 };
  const { x: x2, y: y2 } = end ?? { x: 0, y: 1 };
  const stops = colors.map((color, i) => {
    const offset = locations?.[i] ?? i / (colors.length - 1);
    return `<stop offset="${offset}" stop-color="${color}"/>`;
  });
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1" preserveAspectRatio="none">
    <linearGradient id="g" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}">${stops.join('')}</linearGradient>
    <rect width="1" height="1" fill="url(#g)"/></svg>`;
  return `url("data:image/svg+xml,${encodeURIComponent(svg)}")`;
}

export function GradientMask({ children, ...gradient }: GradientMaskProps) {
  const mask = { maskImage: gradientPicture(gradient), maskSize: '100% 100%' } as ViewStyle;
  return <View style={[{ position: 'absolute', inset: 0 }, mask]}>{children}</View>;
}
