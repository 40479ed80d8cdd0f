import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { Blur } from '#/platform/drawing/Blur';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The pill that ends each of the seasons' overlays. */
export function GlassButton({ label, onPress, disabled, style }: Props) {
  return (
    <Pressable role="button" disabled={disabled} onPress={onPress} style={[styles.pill, style]}>
      <Blur intensity={20} seeThrough />
      <Text style={textStyles.heading}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    minWidth: 168,
    height: 44,
    paddingHorizontal: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 1,
    borderColor: 'white',
    overflow: 'hidden',
  },
});
