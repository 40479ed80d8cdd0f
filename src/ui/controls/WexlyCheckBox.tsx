import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { colors } from '#/ui/theme/colors';

interface Props {
  checked: boolean;
  size?: number;
  label?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** Shows a choice. It takes no taps: what it stands in does, and says so to those who don't see it. */
export function WexlyCheckBox({ checked, size = 18, label, style, textStyle }: Props) {
  return (
    <View style={[styles.row, style]}>
      <View
        style={[styles.box, { width: size, height: size, borderRadius: size / 2 }, !checked && styles.ring]}
      >
        {checked && (
          <Svg width={size * 2} height={size * 2} viewBox="0 0 36 36" aria-hidden>
            <Circle cx={18} cy={18} r={13} fill={colors.accent} fillOpacity={0.25} />
            <Circle cx={18} cy={18} r={9} fill={colors.accent} />
            <Path
              d="m14.25 18.25 2.5 2.5 5-5.25"
              fill="none"
              stroke="white"
              strokeWidth={2}
              strokeLinecap="round"
              strokeLinejoin="round"
            />
          </Svg>
        )}
      </View>
      {Boolean(label) && <Text style={[styles.label, textStyle]}>{label}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  box: { alignItems: 'center', justifyContent: 'center' },
  ring: { borderWidth: 2, borderColor: 'rgba(255,255,255,0.5)' },
  label: { flexShrink: 1, paddingRight: 10, color: colors.textSecondary },
});
