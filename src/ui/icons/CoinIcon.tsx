import Svg, { Circle, Path } from 'react-native-svg';

/** The coin that creators earn. */
export function CoinIcon({ size = 24 }: { size?: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
      <Circle cx={12} cy={12} r={10} fill="#F2B64A" />
      <Circle cx={12} cy={12} r={7.4} fill="#DE962B" />
      <Path d="m12 6.8 1.5 3.7 3.7 1.5-3.7 1.5-1.5 3.7-1.5-3.7L6.8 12l3.7-1.5Z" fill="#FFEDB8" />
    </Svg>
  );
}
