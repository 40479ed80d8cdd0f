import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { attachWexlyWebViewBridge, type Bridge } from '#/games/bridge/attachWexlyWebViewBridge';
import { BRIDGE_PROTOCOL } from '#/games/bridge/protocol';
import { useTranslation } from '#/i18n/useTranslation';
import { webOriginOf } from '#/platform/webView/addresses';
import { frameRelay } from '#/platform/webView/frameRelay';
import type { WebViewHandle, WebViewRight } from '#/platform/webView/types';
import { WebView } from '#/platform/webView/WebView';
import { EmptyState } from '#/ui/loading/EmptyState';
import { Loading } from '#/ui/loading/Loading';
import { allowedOriginOf } from './allowedOriginOf';

const RIGHTS: WebViewRight[] = ['storage', 'forms', 'clipboard'];

interface Props {
  projectId: string;
  publishedUrl: string;
  title: string;
  /** The game is kept, but neither seen nor heard. */
  isHidden: boolean;
  /** At the first end of a load, also of one that failed. */
  onLoadSuccess?: () => void;
  /** Offered in place of a page that can't be shown. */
  onRetry: () => void;
}

/** Runs a game's page, and lets it alone speak to the bridge. */
export function SimulatorGameWebViewHost({
  projectId,
  publishedUrl,
  title,
  isHidden,
  onLoadSuccess,
  onRetry,
}: Props) {
  const { t } = useTranslation();
  const webViewRef = useRef<WebViewHandle>(null);
  const bridge = useRef<Bridge>(null);
  const [isLoaded, setIsLoaded] = useState(false);
  const [failure, setFailure] = useState<{ description?: string }>();
  const origin = allowedOriginOf(publishedUrl);
  const relay =
    origin && !failure ? frameRelay({ url: publishedUrl, origin, protocol: BRIDGE_PROTOCOL }) : undefined;
  const servedUrl = relay ? publishedUrl : '';

  // Each page has a bridge of its own: no late answer reaches the next one.
  useLayoutEffect(() => {
    const allowedOrigin = allowedOriginOf(servedUrl);
    if (!allowedOrigin) return;
    bridge.current = attachWexlyWebViewBridge({ webViewRef, allowedOrigin, getProjectId: () => projectId });
    return bridge.current.dispose;
  }, [servedUrl, projectId]);

  function endLoad() {
    if (!isLoaded) onLoadSuccess?.();
    setIsLoaded(true);
  }

  function giveUp(reason: { description?: string }) {
    bridge.current?.dispose();
    setFailure(reason);
    endLoad();
  }

  if (!relay) {
    return (
      <View style={styles.middle}>
        <EmptyState
          hasFailed
          text={failure?.description || t('No data')}
          actionText={t('Retry')}
          onAction={onRetry}
        />
      </View>
    );
  }
  return (
    <>
      <WebView
        ref={webViewRef}
        source={relay.source}
        title={title}
        style={isHidden && styles.hidden}
        stopsWhenHidden
        rights={RIGHTS}
        onMessage={(message) => {
          const envelope = relay.envelopeOf(message);
          if (envelope) bridge.current?.handleMessage(envelope);
        }}
        onShouldLoad={(url) => url.startsWith('about:blank') || webOriginOf(url) === origin}
        // Not every load is asked about. The shell itself may be reported without a web address.
        onNavigated={(url) => (webOriginOf(url) ?? origin) !== origin && giveUp({})}
        onLoadEnd={endLoad}
        onError={giveUp}
      />
      {!isLoaded && (
        <View style={[StyleSheet.absoluteFill, styles.middle, styles.veil]}>
          <Loading />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  hidden: { display: 'none' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  veil: { backgroundColor: 'rgba(0, 0, 0, 0.12)', pointerEvents: 'none' },
});
