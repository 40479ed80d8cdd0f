import { StyleSheet, View } from 'react-native';
import { ChatFailure } from '#/chat/page/ChatUnavailable';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { Loading } from '#/ui/loading/Loading';
import { AppBackground } from '#/ui/theme/AppBackground';

/** Covers a chat that isn't there yet, or says why it won't come. There is always a way back. */
export function ChatWaiting({ failure, retry }: { failure?: unknown; retry?: () => void }) {
  return (
    <AppBackground style={StyleSheet.absoluteFill}>
      <WexlyHeader />
      {failure && retry ? (
        <ChatFailure error={failure} retry={retry} />
      ) : (
        <View style={styles.middle}>
          <Loading size={32} />
        </View>
      )}
    </AppBackground>
  );
}

const styles = StyleSheet.create({
  middle: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
