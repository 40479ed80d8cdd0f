import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import { colors } from '#/ui/theme/colors';

const Bar = (place: { x: number; y: number; width: number; height?: number; fill?: string }) => (
  <Rect height={6} rx={Math.min(9, (place.height ?? 6) / 2)} fill={colors.surfaceBright} {...place} />
);

const Phone = () => <Rect width={150} height={290} rx={18} fill={colors.shade} stroke={colors.outline} />;

/** What is to be tapped, with a pointer below it. */
const Target = ({ y, width }: { y: number; width: number }) => (
  <G transform={`translate(8 ${y})`}>
    <Rect width={width} height={32} rx={16} fill="#F4A29426" stroke={colors.accentLight} strokeWidth={2} />
    <Path
      transform={`translate(${width - 34} 20)`}
      d="M0 0v22l6-5 4 9 5-2-4-9h8Z"
      fill="white"
      stroke={colors.base}
    />
  </G>
);

/** A chat with its head marked, and a profile with its field for comments marked. */
export const CommentGuidePicture = () => (
  <Svg width="100%" height="100%" viewBox="0 0 336 320" aria-hidden>
    <G transform="translate(9 15)">
      <Phone />
      <Circle cx={25} cy={30} r={11} fill={colors.accentLight} />
      <Bar x={42} y={27} width={46} fill={colors.textSecondary} />
      <Bar x={10} y={92} width={112} height={52} fill={colors.surfaceHigh} />
      <Bar x={56} y={154} width={84} height={26} fill={colors.accent} />
      <Bar x={10} y={190} width={100} height={42} fill={colors.surfaceHigh} />
      <Bar x={10} y={256} width={130} height={20} />
      <Target y={14} width={98} />
    </G>
    <G transform="translate(177 15)">
      <Phone />
      <Circle cx={75} cy={56} r={30} fill={colors.accentLight} />
      <Bar x={48} y={98} width={54} fill={colors.textSecondary} />
      <Bar x={14} y={124} width={122} />
      <Bar x={14} y={138} width={96} />
      <Circle cx={22} cy={180} r={8} fill={colors.accent} />
      <Bar x={36} y={177} width={84} />
      <Bar x={22} y={223} width={60} />
      <Target y={210} width={134} />
    </G>
  </Svg>
);
