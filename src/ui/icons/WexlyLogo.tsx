import Svg, { Path } from 'react-native-svg';

const LETTERS =
  'M3 7l5.5 19L15 11l6.5 15L27 7M31 19.5h12a6 6.5 0 1 0-1.5 4.5M48 13l11 13M59 13 48 26M65 5v21M71 13l6 13M83 13l-7.5 17q-1.2 2.5-4 2.5';

/** The app's name as it is drawn on what leaves the app, and over a chat's picture. */
export function WexlyLogo({ width = 86, color = '#F3D9CF' }: { width?: number; color?: string }) {
  const line = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
  return (
    <Svg width={width} height={(width * 35) / 86} viewBox="0 0 86 35" role="img" aria-label="Wexly">
      <Path
        d={LETTERS}
        {...line}
        stroke="black"
        strokeOpacity={0.12}
        strokeWidth={4.5}
        transform="translate(0 0.5)"
      />
      <Path d={LETTERS} {...line} stroke={color} strokeWidth={2.2} />
    </Svg>
  );
}
