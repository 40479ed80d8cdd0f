import { StyleSheet, Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { ToastMark } from './ToastMark';

interface Props {
  title?: string;
  text?: string;
  type?: string;
}

/** A toast with a title above its message. */
export function WexlyToast2({ title = '', text = '', type }: Props) {
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        {(type === 'success' || type === 'error') && <ToastMark type={type} />}
        <Text style={styles.title} numberOfLines={1}>
          {title}
        </Text>
      </View>
      <Text style={styles.text} numberOfLines={3}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 10,
    maxWidth: '66%',
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 12,
    backgroundColor: 'rgba(0,0,0,0.8)',
    pointerEvents: 'none',
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, maxWidth: '100%' },
  title: { flexShrink: 1, fontSize: 13, color: colors.text },
  text: { fontSize: 13, textAlign: 'center', color: colors.textSecondary },
});
