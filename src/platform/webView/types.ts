import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/**
 * Inline HTML without a base address is an inline page: it has no origin, never navigates, and speaks through
 * `window.wexlyHost`. A browser can't give a base address, and shows all inline HTML so.
 */
export type WebViewSource = { html: string; baseUrl?: string } | { uri: string };

/** What a page may do beyond running scripts. An inline page gets none of it, whatever is asked. */
export type WebViewRight =
  /** Its own origin, with that origin's storage. */
  | 'storage'
  /** Android: cookies of other sites too. */
  | 'cookies'
  /** Browser: sending forms and showing dialogs. */
  | 'forms'
  /** Browser: reading and writing the clipboard. */
  | 'clipboard'
  /** Browser: 'storage' even on the app's origin, where the session is. For the service's own pages alone. */
  | 'appOrigin';

export interface WebViewMessage {
  /** What is no text comes as JSON. */
  data: string;
  /** The sender's, as the platform tells it; "null" where it has none. */
  origin: string;
}

/** What is handed in reaches a page only while it is on the origin of `source`. */
export interface WebViewHandle {
  /** An inline page that still runs sends an empty text back. */
  postMessage(message: string | object): void;
  /** Not in an inline page; in a browser only in a page that has asked (`askForScripts`). */
  runScript(script: string): void;
  /** A browser can't stop a frame. */
  stopLoading(): void;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  source: WebViewSource;
  /** What screen readers call it. */
  title: string;
  style?: StyleProp<ViewStyle>;
  rights?: readonly WebViewRight[];
  /**
   * Browser: its sounds and videos stop while it isn't displayed, and the page itself has to play them again. Android
   * mutes every page that is out of sight, for as long as it is.
   */
  stopsWhenHidden?: boolean;
  /**
   * What the page at an address is to find in its origin's storage: this runs there before the page is asked for, and
   * no other page gets to see it. In a browser it comes with the start script.
   */
  handOver?: string;
  /** Runs in each document before its content, or soon after: any page may read it; in a browser only in a page that asks (`askForScripts`). */
  startScript?: string;
  onMessage?: (message: WebViewMessage) => void;
  /** A web link was tapped in an inline page. */
  onLinkPress?: (url: string) => void;
  /**
   * Asked before another address is loaded; without it none is. Android takes silence for a yes after 250 ms and
   * never asks about a form: `onNavigated` tells what has happened. A browser asks only about the links of a
   * page that has asked for scripts.
   */
  onShouldLoad?: (url: string) => boolean;
  /** Android: the top document has this address now. */
  onNavigated?: (url: string) => void;
  /** Also after a failure. */
  onLoadEnd?: () => void;
  /**
   * Android: the page could not be loaded or has crashed. An HTTP error has a status and no description. A browser
   * takes out a page that has stolen the focus from one of the app's fields.
   */
  onError?: (failure: { description?: string; status?: number }) => void;
}

/** `window.wexlyHost` in an inline page. */
export interface InlinePageHost {
  post(text: string): void;
  listen(listener: (text: string) => void): () => void;
}

/** A page that expects to stand in a frame, and posts the messages of a protocol to its parent. */
export interface FramedPage {
  url: string;
  origin: string;
  protocol: string;
}

export interface FrameRelay {
  source: WebViewSource;
  /** JSON of `{ __wexlyBridge, origin, data }` with an origin that can be believed; else nothing. */
  envelopeOf(message: WebViewMessage): string | undefined;
}
