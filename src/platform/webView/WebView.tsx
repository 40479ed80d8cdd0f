import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import { randomId } from '#/platform/device/random';
import { landingOriginOf, scriptLiteral, webOriginOf } from './addresses';
import { hearInlinePage, withHost } from './inlinePage';
import type { WebViewProps, WebViewRight } from './types';

/** What this list refuses, the library opens outside the app. */
const EVERY_ORIGIN = ['*'];

/** A document of our own on the page's origin, which leads to the page. Its address must not be the page's. */
const entranceTo = (url: string, origin: string, handOver: string) => ({
  html: `<script>${handOver}\nlocation.replace(${scriptLiteral(url)})</script>`,
  baseUrl: `${origin}/entrance`,
});

/** The library is patched to mute a page that is out of sight. */
export const isSilentWhenHidden = true;

/** Every web page of the app stands in this. A page may run scripts, and nothing else unless it is allowed. */
export function WebView({
  ref,
  source,
  title,
  style,
  rights = [],
  handOver,
  startScript,
  ...events
}: WebViewProps) {
  const view = useRef<NativeWebView>(null);
  const [key] = useState(randomId);
  const landingOrigin = landingOriginOf(source);
  const inlineHtml = 'html' in source && !landingOrigin ? source.html : undefined;
  const isInline = inlineHtml !== undefined;
  const entrance =
    handOver && landingOrigin && 'uri' in source && entranceTo(source.uri, landingOrigin, handOver);
  const may = (right: WebViewRight) => !isInline && rights.includes(right);

  useImperativeHandle(ref, () => {
    // The page may have left, and nothing is to follow it there.
    const isHome = isInline
      ? "location.protocol === 'about:' || location.protocol === 'data:'"
      : `location.origin === ${scriptLiteral(landingOrigin ?? '')}`;
    const run = (script: string) => view.current?.injectJavaScript(`if (${isHome}) {\n${script}\n}`);
    return {
      postMessage(message) {
        const data = scriptLiteral(message);
        run(
          isInline
            ? `window.wexlyHost?.receive(${data})`
            : `dispatchEvent(new MessageEvent('message', { data: ${data}, origin: location.origin, source: window }))`,
        );
      },
      runScript(script) {
        if (!isInline) run(script);
      },
      stopLoading: () => view.current?.stopLoading(),
    };
  });

  if (!isInline && !landingOrigin) return null;
  return (
    <NativeWebView
      ref={view}
      source={isInline ? { html: withHost(inlineHtml, key) } : entrance || source}
      accessibilityLabel={title}
      containerStyle={style}
      style={styles.page}
      originWhitelist={EVERY_ORIGIN}
      allowFileAccess={false}
      domStorageEnabled={may('storage')}
      thirdPartyCookiesEnabled={may('cookies')}
      // A link to another window loads in place, and is asked about.
      setSupportMultipleWindows={false}
      setBuiltInZoomControls={false}
      overScrollMode="never"
      injectedJavaScriptBeforeContentLoaded={isInline ? undefined : startScript}
      onMessage={({ nativeEvent: { data, url } }) => {
        if (isInline) hearInlinePage(data, key, events);
        else events.onMessage?.({ data, origin: webOriginOf(url) ?? 'null' });
      }}
      onShouldStartLoadWithRequest={({ url }) =>
        isInline ? url === 'about:srcdoc' : (events.onShouldLoad?.(url) ?? false)
      }
      // Android reports this when a document has taken the place of the last one.
      onLoadStart={({ nativeEvent }) => events.onNavigated?.(nativeEvent.url)}
      onLoadEnd={({ nativeEvent: { url } }) => {
        const isEntrance = entrance && (url === entrance.baseUrl || !webOriginOf(url));
        if (!isEntrance) events.onLoadEnd?.();
      }}
      onError={({ nativeEvent }) => events.onError?.({ description: nativeEvent.description })}
      onHttpError={({ nativeEvent }) => events.onError?.({ status: nativeEvent.statusCode })}
      onRenderProcessGone={() => events.onError?.({})}
    />
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: 'transparent' } });
