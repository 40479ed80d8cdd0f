import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Beside the conversation: nothing but the app's name over the chat's picture. */
export function ChatMediaPlaceholderPage() {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingBottom: 16 + bottom }]}>
      <Text numberOfLines={1} style={styles.name}>
        Wexly
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'flex-end', justifyContent: 'flex-end', paddingRight: 16 },
  name: {
    minWidth: 86,
    fontSize: 26,
    lineHeight: 35,
    fontWeight: '300',
    letterSpacing: 3,
    textAlign: 'right',
    color: '#F3D9CF',
    textShadowColor: 'rgba(0, 0, 0, 0.4)',
    textShadowOffset: { width: 0, height: 2 },
    textShadowRadius: 10,
  },
});
