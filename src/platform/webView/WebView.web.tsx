import { useEffect, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { guardTyping } from '#/lib/guardTyping';
import { randomId } from '#/platform/device/random';
import { pageFonts } from '#/platform/drawing/fonts';
import { noteTapInFrame } from '#/platform/touch/SecondTapGuard.web';
import { landingOriginOf, scriptLiteral, webOriginOf } from './addresses';
import { bridgeScript } from './askForScripts';
import { hearInlinePage, withHost } from './inlinePage';
import type { WebViewProps, WebViewRight } from './types';

/** Never the top window's address, and no other windows. */
function sandboxOf(origin: string, rights: readonly WebViewRight[]): string {
  // With the app's origin a page could lift its own sandbox, and read the session.
  const keepsOrigin =
    rights.includes('storage') && (origin !== location.origin || rights.includes('appOrigin'));
  return [
    'allow-scripts',
    keepsOrigin && 'allow-same-origin',
    rights.includes('forms') && 'allow-forms allow-modals',
  ]
    .filter(Boolean)
    .join(' ');
}

/** A page can post what JSON cannot say. */
function textOf(data: unknown): string {
  try {
    return typeof data === 'string' ? data : (JSON.stringify(data) ?? '');
  } catch {
    return '';
  }
}

/** As if the key had been pressed outside the frame: whatever Escape closes hears it. */
function pressEscape(frame: HTMLElement | null): void {
  for (const type of ['keydown', 'keyup']) {
    frame?.dispatchEvent(new KeyboardEvent(type, { key: 'Escape', bubbles: true }));
  }
}

/** What else a frame may do, or not. */
const policyOf = (rights: readonly WebViewRight[], stopsWhenHidden: boolean) =>
  [
    rights.includes('clipboard') && 'clipboard-read; clipboard-write',
    stopsWhenHidden && "media-playback-while-not-visible 'none'",
  ]
    .filter(Boolean)
    .join('; ');

/** Whether `stopsWhenHidden` is heeded: nothing else can silence a stranger's page. */
export const isSilentWhenHidden = !!(document as { featurePolicy?: { features(): string[] } }).featurePolicy
  ?.features()
  .includes('media-playback-while-not-visible');

export function WebView({
  ref,
  source,
  title,
  style,
  rights = [],
  handOver = '',
  startScript = '',
  stopsWhenHidden = false,
  ...events
}: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [key] = useState(randomId);
  const [fonts] = useState(pageFonts);
  /** To an inline page. It ends with the page's document, so nothing reaches whatever takes its place. */
  const port = useRef<MessagePort>(null);
  const landingOrigin = 'uri' in source ? landingOriginOf(source) : undefined;
  const [isThief, setIsThief] = useState(false);

  const postToPage = (message: unknown) => {
    if (landingOrigin) frame.current?.contentWindow?.postMessage(message, landingOrigin);
  };
  const runScript = (wexlyScript: string) => postToPage({ wexlyScript });

  useImperativeHandle(ref, () => ({
    postMessage: (message) => (landingOrigin ? postToPage(message) : port.current?.postMessage(message)),
    runScript,
    stopLoading() {},
  }));

  const hearPort = useEffectEvent(({ data }: MessageEvent) => {
    if (data === `${key}back`) pressEscape(frame.current);
    else if (typeof data === 'string') hearInlinePage(data, key, events);
    else if (frame.current) noteTapInFrame(frame.current, data);
  });
  const hear = useEffectEvent(({ source: sender, origin, data, ports: [offered] }: MessageEvent) => {
    if (!sender || sender !== frame.current?.contentWindow) return;
    if (!landingOrigin) {
      if (data !== key || !offered) return;
      port.current?.close();
      port.current = offered;
      offered.onmessage = hearPort;
    } else if (!data?.wexlyAsks) {
      events.onMessage?.({ data: textOf(data), origin });
    } else if (origin === landingOrigin && data.wexlyAsks === 'scripts') {
      runScript([bridgeScript(location.origin), handOver, startScript].join('\n'));
    } else if (origin === landingOrigin && events.onShouldLoad?.(String(data.url)) && webOriginOf(data.url)) {
      runScript(`location.assign(${scriptLiteral(data.url)})`);
    }
  });

  const takeOut = useEffectEvent(() => {
    setIsThief(true);
    events.onError?.({});
  });
  const address = 'uri' in source ? source.uri : undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each address has a frame of its own
  useEffect(() => (frame.current ? guardTyping(frame.current, () => takeOut()) : undefined), [address]);

  useLayoutEffect(() => {
    const listener = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listener);
    return () => {
      window.removeEventListener('message', listener);
      port.current?.close();
    };
  }, []);

  const common = { ref: frame, style: frameStyle, onLoad: () => events.onLoadEnd?.() };
  return (
    <View style={[styles.view, style]}>
      {isThief ? null : 'html' in source ? (
        <iframe
          {...common}
          key="inline"
          title={title}
          sandbox="allow-scripts"
          srcDoc={withHost(source.html, key, fonts)}
        />
      ) : (
        landingOrigin && (
          <iframe
            {...common}
            // A frame that is given another address would add a step to the browser's history.
            key={source.uri}
            title={title}
            sandbox={sandboxOf(landingOrigin, rights)}
            allow={policyOf(rights, stopsWhenHidden)}
            src={source.uri}
          />
        )
      )}
    </View>
  );
}

const frameStyle = { position: 'absolute', width: '100%', height: '100%', border: 0 } as const;

const styles = StyleSheet.create({ view: { flex: 1, overflow: 'hidden' } });
