import type { FramedPage, FrameRelay } from './types';

/** No shell can have the page's origin here: the app is its parent, and writes the envelopes itself. */
export function frameRelay(page: FramedPage): FrameRelay | undefined {
  // On the app's origin a page could lift its sandbox, and read the session.
  if (page.origin === location.origin) return undefined;
  return {
    source: { uri: page.url },
    envelopeOf({ data: text, origin }) {
      try {
        const data = JSON.parse(text);
        return data.protocol === page.protocol
          ? JSON.stringify({ __wexlyBridge: true, origin, data })
          : undefined;
      } catch {
        return undefined;
      }
    },
  };
}
