import Svg, { Path } from 'react-native-svg';

/** A flame with a heart in it: days on which two talked, one after the other. */
export const StreakIcon = ({ size }: { size: number }) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
    <Path
      d="M12.6 1.6c.5 3.3 2 4.9 3.7 6.7 2 2.1 3.9 4.3 3.9 7.4 0 4.3-3.7 7-8.2 7s-8.2-2.7-8.2-7c0-2.9 1.5-4.9 3-6.7.3 1.3.9 2.2 1.9 2.7C8.2 7.7 9.6 4 12.6 1.6Z"
      fill="#FF8A5C"
    />
    <Path
      d="M12 19.6c-2.4-1.6-3.7-3-3.7-4.6 0-1.2.9-2 2-2 .7 0 1.3.3 1.7.9.4-.6 1-.9 1.7-.9 1.1 0 2 .8 2 2 0 1.6-1.3 3-3.7 4.6Z"
      fill="white"
    />
  </Svg>
);
