import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChatFailure } from '#/chat/page/ChatUnavailable';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { EmptyState } from '#/ui/loading/EmptyState';
import { Loading } from '#/ui/loading/Loading';
import { AppBackground } from '#/ui/theme/AppBackground';

/** Covers a chat that isn't there yet, or says why it won't come. There is always a way back. */
export function ChatWaiting({ failure, retry }: { failure?: unknown; retry?: () => void }) {
  return <Cover>{!!failure && retry && <ChatFailure error={failure} retry={retry} />}</Cover>;
}

/** Covers a page until it has drawn itself. With a way to begin anew it says that the page has failed. */
export function PageWaiting({ retry }: { retry?: () => void }) {
  const { t } = useTranslation();
  return (
    <Cover>
      {retry && (
        <EmptyState
          hasFailed
          text={t('Something went wrong')}
          actionText={t('Retry')}
          onAction={retry}
          style={styles.middle}
        />
      )}
    </Cover>
  );
}

function Cover({ children }: { children: ReactNode }) {
  return (
    <AppBackground style={StyleSheet.absoluteFill}>
      <WexlyHeader />
      {children || (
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
    pointerEvents: 'box-none',
  },
});
