import CreditCard from 'lucide-react-native/icons/credit-card';
import { Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { look } from '#/wallet/look';
import { isPaypalPaymentMethod } from './payoutAccount';

const LETTER = 'M7 20 9.5 4H15c6 0 5 9-1.5 9H11.5l-1 7Z';

export function MethodSign({ method }: { method: string }) {
  if (!isPaypalPaymentMethod(method)) return <Icon icon={CreditCard} size={s(24)} />;
  return (
    <Svg width={s(24)} height={s(24)} viewBox="0 0 24 24" aria-hidden>
      <Path d={LETTER} fill="#4DB8F0" transform="translate(1.5 2)" />
      <Path d={LETTER} fill="#2F6FD0" transform="translate(-1.5 -1)" />
    </Svg>
  );
}

export const SumRow = ({ label, sum }: { label: string; sum: string }) => (
  <View style={look.row}>
    <Text style={[look.paragraph, look.grow]}>{label}</Text>
    <Text style={look.title}>{sum}</Text>
  </View>
);

export const Divider = () => <View style={styles.divider} />;

/** Fills its parent's height or width. Android draws no dashes on one side of a box. */
export const DashedLine = ({ isUpright = false }: { isUpright?: boolean }) => (
  <View style={isUpright ? styles.upright : styles.level}>
    <Svg width="100%" height="100%" style={styles.dashes} aria-hidden>
      <Path d={isUpright ? 'M1 0V2000' : 'M0 1H2000'} stroke={colors.outline} strokeDasharray="4 4" />
    </Svg>
  </View>
);

const styles = ScaledSheet.create({
  divider: { height: 1, backgroundColor: colors.divider },
  upright: { flex: 1, width: 2 },
  level: { height: 2 },
  dashes: { position: 'absolute' },
});
