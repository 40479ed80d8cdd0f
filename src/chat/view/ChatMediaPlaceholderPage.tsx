import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { WexlyLogo } from '#/ui/icons/WexlyLogo';

/** Beside the conversation: nothing but the app's name over the chat's picture. */
export function ChatMediaPlaceholderPage() {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingBottom: 16 + bottom }]}>
      <WexlyLogo />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'flex-end', justifyContent: 'flex-end', paddingRight: 16 },
});
