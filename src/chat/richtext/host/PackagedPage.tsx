import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { isRecord } from '#/lib/shapes';
import { useModule } from '#/lib/useModule';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import type { WebViewHandle } from '#/platform/webView/types';
import { WebView } from '#/platform/webView/WebView';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { inLanguage } from './inLanguage';
import { PageChannel } from './PageChannel';

/** For the first mount. Each further one gets twice the time of the last: it may be the phone that is slow. */
const DOM_START_TIMEOUT_MS = 2000;
/** A page that has spoken is on its way: to begin anew would only take longer. */
const DOM_DRAW_TIMEOUT_MS = 30_000;
const DOM_MAX_REMOUNTS = 2;
/** A page that has stood for so long was sound: Android ends it when it needs the memory, as often as it likes. */
const SOUND_AFTER_MS = 30_000;

/** A page that leaves so many pulses unanswered is caught in a script, and never comes back. */
const PULSE_MS = 2000;
const LOST_PULSES = 5;
/**
 * All of Android's web views share one process, which ends with the last of them. The others that hang in it are found
 * out by then, and the next page is sure of a new one.
 */
const REST_MS = 3000;

/** Of the last mounts in a row. Who is slow at first has as many tries left as anybody once a page crashes. */
const noFailures = { silent: 0, crashed: 0 };

/** By title. Their next pages keep the boxes closed, which run what strangers wrote, until somebody opens one. */
const unsound = new Set<string>();

/** A late page may still come. One that has crashed is gone, and a caught one is taken out. */
type Phase = 'silent' | 'begun' | 'ready' | 'late' | 'crashed' | 'caught';

interface Props<Data> {
  /** One of the generated pages. The same function each time. */
  load: () => Promise<{ html: string }>;
  title: string;
  /** All that the page draws. */
  data: Data;
  /** What the page says beyond the handshake. */
  onMessage: (message: Record<string, unknown>) => void;
  /** Covers the page until it has drawn itself. Once nothing more is tried, it gets the way to begin anew. */
  cover?: (retry?: () => void) => ReactNode;
  /** A new page takes the place of the last one, and knows nothing of what was typed there. */
  onRemount?: () => void;
  /** The page has stayed silent each time that it was mounted, or could not draw itself. */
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
  const [mounts, setMounts] = useState(0);
  const [hasClosedBoxes, setHasClosedBoxes] = useState(() => unsound.has(title));
  const [failures, setFailures] = useState(noFailures);
  const [reached, setReached] = useState<{ mount: string; phase: Phase; at: number }>();
  const mount = `${translation.language}-dom-${mounts}`;
  const phase = reached?.mount === mount ? reached.phase : 'silent';
  const hasFailed = phase === 'late' || phase === 'crashed';
  const enter = (next: Phase) => setReached({ mount, phase: next, at: Date.now() });

  useEffect(() => channel.show(data), [channel, data]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each mount has to say that it listens
  useEffect(() => () => channel.close(), [channel, mount]);

  const lastMount = useRef(mount);
  useEffect(() => {
    if (lastMount.current !== mount) onRemount?.();
    lastMount.current = mount;
  }, [mount, onRemount]);

  function mountAnew(failure: Partial<typeof noFailures>) {
    setHasClosedBoxes(unsound.has(title));
    setMounts(mounts + 1);
    setFailures({ ...failures, ...failure });
  }

  function tryAgain() {
    unsound.add(title);
    if (failures.crashed < DOM_MAX_REMOUNTS) mountAnew({ crashed: failures.crashed + 1 });
    else enter('crashed');
  }

  const timeOut = useEffectEvent(() => {
    if (phase === 'caught') return tryAgain();
    if (phase === 'silent' && failures.silent < DOM_MAX_REMOUNTS)
      return mountAnew({ silent: failures.silent + 1 });
    enter('late');
    onGiveUp?.(failures.silent + failures.crashed + 1);
  });
  const timeLimits: Partial<Record<Phase, number>> = {
    silent: DOM_START_TIMEOUT_MS * 2 ** failures.silent,
    begun: DOM_DRAW_TIMEOUT_MS,
    caught: REST_MS,
  };
  const timeLimit = timeLimits[phase];
  // biome-ignore lint/correctness/useExhaustiveDependencies: each mount has its own time
  useEffect(() => {
    if (!html || !timeLimit) return;
    const timer = setTimeout(() => timeOut(), timeLimit);
    return () => clearTimeout(timer);
  }, [html, timeLimit, mount]);

  const wasSound = () => phase === 'ready' && Date.now() - reached!.at > SOUND_AFTER_MS;

  function crash() {
    if (wasSound()) mountAnew(noFailures);
    else tryAgain();
  }

  const isInFront = useScreenFocus();
  const lostPulses = useRef(0);
  const feelPulse = useEffectEvent(() => {
    if (AppState.currentState !== 'active') lostPulses.current = 0;
    else if (lostPulses.current < LOST_PULSES) lostPulses.current += 1;
    else {
      if (wasSound()) setFailures(noFailures);
      return enter('caught');
    }
    view.current?.postMessage('');
  });
  const isListening = isInFront && (phase === 'begun' || phase === 'ready');
  // biome-ignore lint/correctness/useExhaustiveDependencies: each mount has a pulse of its own
  useEffect(() => {
    if (!isListening) return;
    lostPulses.current = 0;
    const timer = setInterval(() => feelPulse(), PULSE_MS);
    return () => clearInterval(timer);
  }, [isListening, mount]);

  function hear(message: Record<string, unknown>) {
    lostPulses.current = 0;
    if (message.type === 'WEXLY_DOM_STARTED') enter('begun');
    else if (message.type === 'WEXLY_DOM_CHANNEL_READY')
      channel.open((text) => view.current?.postMessage(text));
    else if (message.type === 'WEXLY_DOM_SNAPSHOT_ACK') channel.acknowledge(message.version);
    else if (message.type === 'WEXLY_DOM_READY') enter('ready');
    else onMessage(message);
  }

  return (
    <View style={[styles.page, style]}>
      {html && phase !== 'crashed' && phase !== 'caught' && (
        <WebView
          key={mount}
          ref={view}
          source={{ html: inLanguage(html, translation, hasClosedBoxes ? ' data-boxes="closed"' : '') }}
          title={title}
          onMessage={({ data }) => hear(readMessage(data))}
          onLinkPress={openInAppBrowser}
          onError={crash}
        />
      )}
      {phase !== 'ready' && cover?.(hasFailed ? () => mountAnew(noFailures) : undefined)}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
