import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { isRecord } from '#/lib/shapes';
import { useModule } from '#/lib/useModule';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import type { WebViewHandle } from '#/platform/webView/types';
import { WebView } from '#/platform/webView/WebView';
import { inLanguage } from './inLanguage';
import { PageChannel } from './PageChannel';

/** For the first mount. Each further one gets twice the time of the last: it may be the phone that is slow. */
const DOM_START_TIMEOUT_MS = 2000;
const DOM_MAX_REMOUNTS = 2;

interface Props<Data> {
  /** One of the generated pages. The same function each time. */
  load: () => Promise<{ html: string }>;
  title: string;
  /** All that the page draws. */
  data: Data;
  /** What the page says beyond the handshake. */
  onMessage: (message: Record<string, unknown>) => void;
  /** Covers the page until it has drawn itself. */
  cover?: ReactNode;
  /** A new page takes the place of the last one, and knows nothing of what was typed there. */
  onRemount?: () => void;
  /** The page stayed silent each time that it was mounted. */
  onGiveUp?: (attempts: number) => void;
  style?: StyleProp<ViewStyle>;
}

function readMessage(text: string): Record<string, unknown> {
  try {
    const message = JSON.parse(text);
    return isRecord(message) ? message : {};
  } catch {
    return {};
  }
}

/** One of the app's own pages in a web view, kept in step with `data`. */
export function PackagedPage<Data>({
  load,
  title,
  data,
  onMessage,
  cover,
  onRemount,
  onGiveUp,
  style,
}: Props<Data>) {
  const translation = useTranslation();
  const html = useModule(true, load)?.html;
  const view = useRef<WebViewHandle>(null);
  const [channel] = useState(() => new PageChannel<Data>());
  const [heard, setHeard] = useState<{ mount: string; isReady: boolean }>();
  const [timeouts, setTimeouts] = useState(0);
  const [crashes, setCrashes] = useState(0);
  const mount = `${translation.language}-${crashes}-dom-${Math.min(timeouts, DOM_MAX_REMOUNTS)}`;
  const hasSpoken = heard?.mount === mount;
  const isReady = hasSpoken && heard.isReady;

  useEffect(() => channel.show(data), [channel, data]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each mount has to say that it listens
  useEffect(() => () => channel.close(), [channel, mount]);

  const lastMount = useRef(mount);
  useEffect(() => {
    if (lastMount.current !== mount) onRemount?.();
    lastMount.current = mount;
  }, [mount, onRemount]);

  const timeOut = useEffectEvent(() => {
    setTimeouts(timeouts + 1);
    if (timeouts === DOM_MAX_REMOUNTS) onGiveUp?.(timeouts + 1);
  });
  // A page that has spoken is on its way: to begin anew would only take longer.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each mount has its own time
  useEffect(() => {
    if (!html || hasSpoken || timeouts > DOM_MAX_REMOUNTS) return;
    const timer = setTimeout(() => timeOut(), DOM_START_TIMEOUT_MS * 2 ** timeouts);
    return () => clearTimeout(timer);
  }, [html, hasSpoken, timeouts, mount]);

  function hear(message: Record<string, unknown>) {
    setHeard((last) => (last?.mount === mount ? last : { mount, isReady: false }));
    if (message.type === 'WEXLY_DOM_CHANNEL_READY') channel.open((text) => view.current?.postMessage(text));
    else if (message.type === 'WEXLY_DOM_SNAPSHOT_ACK') channel.acknowledge(message.version);
    else if (message.type === 'WEXLY_DOM_READY') setHeard({ mount, isReady: true });
    else onMessage(message);
  }

  return (
    <View style={[styles.page, style]}>
      {html && (
        <WebView
          key={mount}
          ref={view}
          source={{ html: inLanguage(html, translation) }}
          title={title}
          onMessage={({ data }) => hear(readMessage(data))}
          onLinkPress={openInAppBrowser}
          // Android ends a web view's process when it needs the memory, as often as it likes.
          onError={() => {
            if (isReady || crashes < DOM_MAX_REMOUNTS) setCrashes(crashes + 1);
          }}
        />
      )}
      {!isReady && cover}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
