import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

/** The tick on the card or tile that is chosen. */
export const ChosenMark = ({ size = 16, style }: { size?: number; style?: StyleProp<ViewStyle> }) => (
  <Svg width={size} height={size} viewBox="0 0 16 16" style={style} aria-hidden>
    <Circle cx={8} cy={8} r={8} fill="#F3A231" />
    <Path
      d="m4.6 8.2 2.3 2.3 4.5-4.8"
      fill="none"
      stroke="white"
      strokeWidth={1.7}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
