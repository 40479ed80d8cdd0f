import Svg, { Circle, Path } from 'react-native-svg';

interface Props {
  type: 'success' | 'error';
}

/** The sign at the head of a toast: it worked, or it failed. */
export function ToastMark({ type }: Props) {
  const worked = type === 'success';
  return (
    <Svg width={24} height={24} viewBox="0 0 24 24" aria-hidden>
      <Circle cx={12} cy={12} r={9} fill={worked ? '#8FC7A1' : '#FF5F5F'} />
      <Path
        d={worked ? 'm8.25 12.25 2.5 2.5 5-5.25' : 'm9.25 9.25 5.5 5.5m0-5.5-5.5 5.5'}
        stroke="#1D1418"
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
        fill="none"
      />
    </Svg>
  );
}
