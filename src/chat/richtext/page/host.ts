// A page's side of the channel to the app. It draws from snapshots alone, and reports what the user does.
import { useEffect, useState } from 'react';
import type { DomAction, DomActions, DomPageMessage, DomSnapshot } from '#/chat/richtext/protocol';
import type { InlinePageHost } from '#/platform/webView/types';

declare const wexlyHost: InlinePageHost;

export const tell = (message: DomPageMessage): void => wexlyHost.post(JSON.stringify(message));

export const act = <Action extends DomAction>(
  action: Action,
  ...[payload]: Parameters<DomActions[Action]>
): void => tell({ type: 'WEXLY_DOM_ACTION', action, payload });

function readSnapshot<Data>(text: string): DomSnapshot<Data> | undefined {
  try {
    const message = JSON.parse(text);
    return message.type === 'WEXLY_NATIVE_SNAPSHOT' ? message : undefined;
  } catch {
    return undefined;
  }
}

/** The newest state that the app has sent. */
export function useSnapshot<Data>(): Data | undefined {
  const [data, setData] = useState<Data>();
  useEffect(() => {
    const stop = wexlyHost.listen((text) => {
      const snapshot = readSnapshot<Data>(text);
      if (!snapshot) return;
      setData(snapshot.data);
      tell({ type: 'WEXLY_DOM_SNAPSHOT_ACK', version: snapshot.version });
    });
    tell({ type: 'WEXLY_DOM_CHANNEL_READY' });
    return stop;
  }, []);

  const isDrawn = !!data;
  useEffect(() => {
    if (isDrawn) afterPaint(() => tell({ type: 'WEXLY_DOM_READY' }));
  }, [isDrawn]);
  return data;
}

/** What covers the page must not go before there is something to see. A page out of sight is never painted. */
function afterPaint(then: () => void): void {
  const painted = new Promise((resolve) => {
    new PerformanceObserver(resolve).observe({ type: 'paint', buffered: true });
  });
  const late = new Promise((resolve) => setTimeout(resolve, 1000));
  void Promise.race([painted, late]).then(then);
}
