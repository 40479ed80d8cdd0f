import { StyleSheet, Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { ToastMark } from './ToastMark';

interface Props {
  title?: string;
  type?: string;
}

/** A toast of a word or two under its mark. */
export function WexlyToastCompact({ title = '', type }: Props) {
  return (
    <View style={styles.box}>
      {(type === 'success' || type === 'error') && <ToastMark type={type} />}
      <Text style={styles.title} numberOfLines={2}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minWidth: 88,
    maxWidth: 140,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: colors.scrimDense,
    pointerEvents: 'none',
  },
  title: { fontSize: 14, lineHeight: 18, textAlign: 'center', color: colors.text },
});
