import Svg, { Path } from 'react-native-svg';

/** Each facet of the stone, from its rim to the light on its top. */
const facets = [
  ['M7 4 3 9.5h5.2Z', { red: '#F4A294', blue: '#94C4F4' }],
  ['M7 4h5L8.2 9.5Z', { red: '#FFC9BB', blue: '#BBDDFF' }],
  ['M12 4 8.2 9.5h7.6Z', { red: '#FFE1D6', blue: '#D6EBFF' }],
  ['M12 4h5l-1.2 5.5Z', { red: '#F4A294', blue: '#94C4F4' }],
  ['m17 4 4 5.5h-5.2Z', { red: '#E5837A', blue: '#7AAAE5' }],
  ['M3 9.5h5.2L12 20.5Z', { red: '#D7635C', blue: '#5C8FD7' }],
  ['M8.2 9.5h7.6L12 20.5Z', { red: '#EE9085', blue: '#85B6EE' }],
  ['M15.8 9.5H21l-9 11Z', { red: '#B34A49', blue: '#496FB3' }],
] as const;

const rim = { red: '#D7635C', blue: '#5C8FD7' };

/** The gem that people pay and are rewarded with; a blue one is a free message of the day. */
export function GemIcon({ size = 24, color = 'red' }: { size?: number; color?: keyof typeof rim }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
      <Path
        d="M7 4h10l4 5.5-9 11-9-11Z"
        fill={rim[color]}
        stroke={rim[color]}
        strokeWidth={1.2}
        strokeLinejoin="round"
      />
      {facets.map(([d, fill]) => (
        <Path key={d} d={d} fill={fill[color]} />
      ))}
    </Svg>
  );
}
