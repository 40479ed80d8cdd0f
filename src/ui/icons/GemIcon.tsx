import Svg, { Path } from 'react-native-svg';

/** Each facet of the stone, from its rim to the light on its top. */
const facets = [
  ['M7 4 3 9.5h5.2Z', '#F4A294'],
  ['M7 4h5L8.2 9.5Z', '#FFC9BB'],
  ['M12 4 8.2 9.5h7.6Z', '#FFE1D6'],
  ['M12 4h5l-1.2 5.5Z', '#F4A294'],
  ['m17 4 4 5.5h-5.2Z', '#E5837A'],
  ['M3 9.5h5.2L12 20.5Z', '#D7635C'],
  ['M8.2 9.5h7.6L12 20.5Z', '#EE9085'],
  ['M15.8 9.5H21l-9 11Z', '#B34A49'],
] as const;

/** The gem that people pay and are rewarded with. */
export function GemIcon({ size = 24 }: { size?: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
      <Path
        d="M7 4h10l4 5.5-9 11-9-11Z"
        fill="#D7635C"
        stroke="#D7635C"
        strokeWidth={1.2}
        strokeLinejoin="round"
      />
      {facets.map(([d, fill]) => (
        <Path key={d} d={d} fill={fill} />
      ))}
    </Svg>
  );
}
