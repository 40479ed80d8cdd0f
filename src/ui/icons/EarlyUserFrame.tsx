import { useId } from 'react';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';

const wings =
  'M17.6 50.4C15.2 47.6 10.2 47.3 6.7 49.2C9.3 50.4 14.2 51.3 17.6 50.4ZM12.2 46.4C10.4 42.8 5.3 41 1.1 41.9C3.5 43.9 8.3 46.3 12.2 46.4ZM7.8 40.7C7.2 36.6 2.6 33.3 -1.9 32.9C-0.1 35.6 4 39.5 7.8 40.7ZM5.2 33.6C5.9 29.6 2.7 25.2 -1.3 23.6C-0.4 26.6 2.2 31.3 5.2 33.6ZM5 25.6C6.7 22.5 5.4 18 2.5 15.4C2.3 18.2 3.1 22.9 5 25.6ZM40.4 50.4C42.8 47.6 47.8 47.3 51.3 49.2C48.7 50.4 43.8 51.3 40.4 50.4ZM45.8 46.4C47.6 42.8 52.7 41 56.9 41.9C54.5 43.9 49.7 46.3 45.8 46.4ZM50.2 40.7C50.8 36.6 55.4 33.3 59.9 32.9C58.1 35.6 54 39.5 50.2 40.7ZM52.8 33.6C52.1 29.6 55.3 25.2 59.3 23.6C58.4 26.6 55.8 31.3 52.8 33.6ZM53 25.6C51.3 22.5 52.6 18 55.5 15.4C55.7 18.2 54.9 22.9 53 25.6Z';
const star = 'M29 48Q29.9 52.1 34 53 29.9 53.9 29 58 28.1 53.9 24 53 28.1 52.1 29 48Z';

/** The golden wings around the avatar of someone who was here from the first days on. */
export function EarlyUserFrame({ size = 58 }: { size?: number }) {
  // A browser draws with the first gradient of a name, and with none where a hidden page holds that one.
  const gold = useId();
  return (
    <Svg width={size} height={size} viewBox="-2 -2 62 62" aria-hidden>
      <Defs>
        <LinearGradient id={gold} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor="#FFEFC4" />
          <Stop offset="1" stopColor="#E5A94F" />
        </LinearGradient>
      </Defs>
      <Path d={wings + star} fill={`url(#${gold})`} />
    </Svg>
  );
}
