import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';

/** The round signs of a share sheet's buttons. */

export const ActionIcon = ({ icon }: Pick<ComponentProps<typeof Icon>, 'icon'>) => (
  <View style={[styles.disc, { backgroundColor: colors.surfaceHigh }]}>
    <Icon icon={icon} />
  </View>
);

const Sign = ({ ground, children }: { ground: string; children: ReactNode }) => (
  <View style={[styles.disc, { backgroundColor: ground }]}>
    <Svg width={28} height={28} viewBox="0 0 24 24" aria-hidden>
      {children}
    </Svg>
  </View>
);

const line = { fill: 'none', stroke: 'white', strokeWidth: 2 } as const;

export const DiscordIcon = () => (
  <Sign ground="#5865F2">
    <Path
      fill="white"
      d="M5 5.5 9.3 4l.6 1.3h4.2L14.7 4 19 5.5c2.5 3.7 3.6 7.7 3.2 12L17 20l-1.2-2c-2.5.7-5.1.7-7.6 0L7 20l-5.2-2.5C1.4 13.2 2.5 9.2 5 5.5Z"
    />
    <Circle cx={8.6} cy={12.6} r={1.9} fill="#5865F2" />
    <Circle cx={15.4} cy={12.6} r={1.9} fill="#5865F2" />
  </Sign>
);

export const InstagramIcon = () => (
  <Sign ground="#D6327B">
    <Rect x={3} y={3} width={18} height={18} rx={5} {...line} />
    <Circle cx={12} cy={12} r={4} {...line} />
    <Circle cx={17.2} cy={6.8} r={1.2} fill="white" />
  </Sign>
);

const NOTE = 'M13.5 2.5v13a4.3 4.3 0 1 1-4.3-4.3M13.5 2.5c.4 3.4 2.6 5.2 6 5.4';

export const TikTokIcon = () => (
  <Sign ground="black">
    <Path d={NOTE} {...line} strokeWidth={3} stroke="#25F4EE" transform="translate(-0.7 -0.5)" />
    <Path d={NOTE} {...line} strokeWidth={3} stroke="#FE2C55" transform="translate(0.7 0.5)" />
    <Path d={NOTE} {...line} strokeWidth={3} />
  </Sign>
);

export const XIcon = () => (
  <Sign ground="black">
    <Path d="M4 4h4.3L20 20h-4.3ZM19 4l-5.8 6.7M5 20l5.8-6.7" {...line} strokeWidth={1.6} />
  </Sign>
);

export const FacebookIcon = () => (
  <Sign ground="#1877F2">
    <Path d="M11.5 22V8c0-2.8 1.5-4 4-4h2M7 11.5h10" {...line} strokeWidth={3.4} />
  </Sign>
);

export const YouTubeIcon = () => (
  <Sign ground="#E62117">
    <Path d="M8 5v14l12-7Z" fill="white" />
  </Sign>
);

const styles = StyleSheet.create({
  disc: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
});
