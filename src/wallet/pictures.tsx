import { useId } from 'react';
import { View } from 'react-native';
import Svg, { Circle, Defs, Path, RadialGradient, Stop } from 'react-native-svg';
import { GemIcon } from '#/ui/icons/GemIcon';

const spark = (x: number, y: number, r: number) =>
  `M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}Z`;

/** Where each gem lies and how large it is, as shares of the picture; the last one is in front. */
const pile = [
  { left: 0.02, top: 0.4, size: 0.46, rotate: '-24deg' },
  { left: 0.54, top: 0.42, size: 0.44, rotate: '22deg' },
  { left: 0.15, top: 0.2, size: 0.7, rotate: '0deg' },
];

/** Three gems in a glow. */
export function GemPile({ size }: { size: number }) {
  // Its own: a browser can't draw with a gradient that a hidden page holds under the same name.
  const glow = useId();
  return (
    <View aria-hidden style={{ width: size, height: size }}>
      <Svg width={size} height={size} viewBox="0 0 100 100">
        <Defs>
          <RadialGradient id={glow}>
            <Stop offset={0} stopColor="#F4A294" stopOpacity={0.5} />
            <Stop offset={1} stopColor="#F4A294" stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Circle cx={50} cy={50} r={50} fill={`url(#${glow})`} />
        <Path d={spark(18, 26, 7) + spark(80, 18, 9) + spark(91, 37, 4)} fill="#FFE1D6" />
      </Svg>
      {pile.map(({ left, top, rotate, ...gem }) => (
        <View
          key={rotate}
          style={{ position: 'absolute', left: left * size, top: top * size, transform: [{ rotate }] }}
        >
          <GemIcon size={gem.size * size} />
        </View>
      ))}
    </View>
  );
}
