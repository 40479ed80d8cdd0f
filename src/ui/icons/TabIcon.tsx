import Svg, { Path, Rect } from 'react-native-svg';
import { colors } from '#/ui/theme/colors';
import { s } from '#/ui/theme/ScaledSheet';

/** Lines while the tab is closed; a filled shape with its sign cut out while it's open. */
const drawings = {
  Screen: {
    lines:
      'M8.5 2.5h7A3.5 3.5 0 0 1 19 6v12a3.5 3.5 0 0 1-3.5 3.5h-7A3.5 3.5 0 0 1 5 18V6a3.5 3.5 0 0 1 3.5-3.5ZM10.3 9.35v5.3a.6.6 0 0 0 .92.5l4.1-2.65a.6.6 0 0 0 0-1l-4.1-2.65a.6.6 0 0 0-.92.5Z',
    filled:
      'M8.5 1.6h7A4.4 4.4 0 0 1 19.9 6v12a4.4 4.4 0 0 1-4.4 4.4h-7A4.4 4.4 0 0 1 4.1 18V6a4.4 4.4 0 0 1 4.4-4.4ZM10.3 9.35v5.3a.6.6 0 0 0 .92.5l4.1-2.65a.6.6 0 0 0 0-1l-4.1-2.65a.6.6 0 0 0-.92.5Z',
  },
  Home: {
    lines:
      'M12 3a9 9 0 1 1 0 18 9 9 0 0 1 0-18ZM12 7.4Q12.74 11.26 16.6 12 12.74 12.74 12 16.6 11.26 12.74 7.4 12 11.26 11.26 12 7.4Z',
    filled:
      'M12 2.1a9.9 9.9 0 1 1 0 19.8 9.9 9.9 0 0 1 0-19.8ZM12 6.8Q12.83 11.17 17.2 12 12.83 12.83 12 17.2 11.17 12.83 6.8 12 11.17 11.17 12 6.8Z',
  },
  ChatList: {
    lines:
      'M12 3.2c5.1 0 9.1 3.6 9.1 8.3s-4 8.3-9.1 8.3c-1.2 0-2.3-.2-3.3-.5l-3.9 1.6c-.5.2-1-.3-.8-.8l1-3.2c-1.3-1.4-2.1-3.3-2.1-5.4 0-4.7 4-8.3 9.1-8.3ZM8.4 12.2c.7 1.7 2 2.6 3.6 2.6s2.9-.9 3.6-2.6',
    filled:
      'M12 2.38c5.6 0 10 3.96 10 9.12s-4.4 9.12-10 9.12c-1.32 0-2.53-.22-3.63-.55l-4.29 1.76c-.55.22-1.1-.33-.88-.88l1.1-3.52C2.87 15.89 2 13.8 2 11.5c0-5.16 4.4-9.12 10-9.12ZM8.3 11.8h7.4c.35 0 .6.34.5.68-.6 2-2.2 3.2-4.2 3.2s-3.6-1.2-4.2-3.2c-.1-.34.15-.68.5-.68Z',
  },
  Profile: {
    lines: 'M12 3.2a4.3 4.3 0 1 1 0 8.6 4.3 4.3 0 0 1 0-8.6ZM4.2 20.8c.5-3.7 3.7-6 7.8-6s7.3 2.3 7.8 6',
    filled:
      'M12 2.3a5.2 5.2 0 1 1 0 10.4 5.2 5.2 0 0 1 0-10.4ZM12 14c-4.5 0-8 2.6-8.65 6.6-.1.7.4 1.3 1.1 1.3h15.1c.7 0 1.2-.6 1.1-1.3C20 16.6 16.5 14 12 14Z',
  },
} as const;

interface Props {
  tab: keyof typeof drawings | 'Create';
  focused?: boolean;
  size?: number;
}

export function TabIcon({ tab, focused = false, size = s(40) }: Props) {
  return (
    <Svg width={size} height={size} viewBox="-6.5 -6.5 37 37" aria-hidden>
      {tab === 'Create' ? (
        <>
          <Rect x={-1} y={2} width={26} height={20} rx={7} fill={colors.accent} />
          <Path d="M12 7.5v9M7.5 12h9" stroke="white" strokeWidth={2} strokeLinecap="round" />
        </>
      ) : focused ? (
        <Path d={drawings[tab].filled} fill="white" fillRule="evenodd" />
      ) : (
        <Path
          d={drawings[tab].lines}
          fill="none"
          stroke="rgba(255,255,255,0.6)"
          strokeWidth={1.75}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      )}
    </Svg>
  );
}
