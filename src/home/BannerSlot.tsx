import { StyleSheet, View } from 'react-native';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { cardStyle } from './feedLayout';

/** The place of the campaigns' banners. */
export function BannerSlot() {
  return (
    <View style={[cardStyle, styles.waiting]}>
      <Loading />
    </View>
  );
}

const styles = StyleSheet.create({
  waiting: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.shade },
});
