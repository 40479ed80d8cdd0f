import Cast from 'lucide-react-native/icons/users-round';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';

/** Several characters speak in this chat. */
export const CastBadge = ({ size }: { size: number }) => (
  <View style={[styles.cast, { width: size, height: size, borderRadius: size / 2 }]}>
    <Icon icon={Cast} size={size * 0.65} />
  </View>
);

export const MatureBadge = ({ width, height }: { width: number; height: number }) => (
  <View style={[styles.mature, { width, height, borderRadius: height / 2 }]}>
    <Text style={[styles.matureText, { fontSize: height * 0.55 }]}>18+</Text>
  </View>
);

/** The character can speak. One line, since nearly every card of a scrolling list bears it. */
export const VoiceSign = ({ size }: { size: number }) => (
  <Svg width={size} height={size} viewBox="0 0 24 24">
    <Path
      d="M2 10v3M6 6v11M10 3v18M14 8v7M18 5v13M22 10v3"
      stroke="white"
      strokeWidth={1.75}
      strokeLinecap="round"
    />
  </Svg>
);

const styles = StyleSheet.create({
  cast: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.shadeMedium },
  mature: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.accent },
  matureText: { color: colors.text, fontWeight: '700' },
});
