import { StyleSheet, Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { ToastMark } from './ToastMark';

interface Props {
  text?: string;
  /** Other than "success" and "error": no mark. */
  type?: string;
  hideIcon?: boolean;
}

/** The usual toast: a dark pill with a mark and a few lines. */
export function WexlyToast({ text = '', type, hideIcon = false }: Props) {
  return (
    <View style={styles.pill}>
      {!hideIcon && (type === 'success' || type === 'error') && <ToastMark type={type} />}
      <Text style={styles.text} numberOfLines={3}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    maxWidth: '80%',
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 999,
    backgroundColor: 'rgba(0,0,0,0.8)',
    pointerEvents: 'none',
  },
  text: { flexShrink: 1, fontSize: 13, color: colors.text },
});
