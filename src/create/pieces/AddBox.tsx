import Plus from 'lucide-react-native/icons/plus';
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { formStyles } from './formStyles';

interface Props {
  hint: string;
  onAdd: () => void;
  style: StyleProp<ViewStyle>;
  /** What was added; then the box itself takes no taps. */
  children?: ReactNode;
}

/** A dashed box for one picture or video. */
export function AddBox({ hint, onAdd, style, children }: Props) {
  const box = [formStyles.dashedBox, styles.box, style];
  if (children) return <View style={box}>{children}</View>;
  return (
    <Pressable role="button" onPress={onAdd} style={box}>
      <Icon icon={Plus} color={colors.textSecondary} />
      <Text style={formStyles.hint}>{hint}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
