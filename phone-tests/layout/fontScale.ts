// The size of letters when the user has chosen another one in the system's settings. React Native hands font sizes,
// line heights and the room of views between letters to Android, which lets small letters grow more than large ones.
import { PixelRatio } from 'react-native';

const SIZES = [8, 10, 12, 14, 18, 20, 24, 30, 100];

/** What Android makes of these sizes, by the scale. */
const scaledSizes: Record<number, number[]> = {
  1.15: [9.2, 11.5, 13.8, 16.4, 19.8, 21.8, 25.2, 30, 100],
  1.3: [10.4, 13, 15.6, 18.8, 21.6, 23.6, 26.4, 30, 100],
  1.5: [12, 15, 18, 22, 24, 26, 28, 30, 100],
  1.8: [14.4, 18, 21.6, 24.4, 27.6, 30.8, 32.8, 34.8, 100],
  2: [16, 20, 24, 26, 30, 34, 36, 38, 100],
};

export function scaleLetters(size: number): number {
  const scaled = scaledSizes[PixelRatio.getFontScale()];
  if (!scaled) return size;
  const next = SIZES.findIndex((known) => known >= size);
  if (next <= 0) return (size * scaled[0]!) / SIZES[0]!;
  const [from, to] = [SIZES[next - 1]!, SIZES[next]!];
  const [low, high] = [scaled[next - 1]!, scaled[next]!];
  return low + ((high - low) * (size - from)) / (to - from);
}
