import Cast from 'lucide-react-native/icons/users-round';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '#/ui/colors';
import { Icon } from '#/ui/Icon';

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

const styles = StyleSheet.create({
  cast: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.4)' },
  mature: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.accent },
  matureText: { color: 'white', fontWeight: '700' },
});
