// An inline page and a frame inside it both have the origin "null", and Android gives its bridge to both. So what
// the page says carries a key that only its own document is told.
import { scriptLiteral, webOriginOf } from './addresses';
import type { WebViewProps } from './types';

/** It takes itself out of the document: a style sheet could spell the key out to a stranger. */
const hostScript = (key: string) => `<script>(() => {
  document.currentScript.remove();
  const key = ${scriptLiteral(key)};
  const listeners = new Set();
  let send = (text) => window.ReactNativeWebView.postMessage(text);
  const post = (text) => send(key + 'text' + text);
  // An empty text asks whether the page still runs.
  const receive = (text) => (text ? listeners.forEach((listener) => listener(text)) : post(text));
  if (window.parent !== window) {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = (event) => receive(event.data);
    window.parent.postMessage(key, '*', [port2]);
    send = (text) => port1.postMessage(text);
    // Here the page alone hears its keys, and Escape is the app's back button.
    let isBack = false;
    addEventListener('keydown', (event) => {
      isBack = event.key === 'Escape' && event.keyCode !== 229 && !event.defaultPrevented;
    });
    addEventListener('keyup', (event) => {
      if (isBack && event.key === 'Escape') send(key + 'back');
    });
    addEventListener('click', ({ isTrusted, clientX, clientY }) => {
      if (isTrusted) port1.postMessage({ x: clientX, y: clientY });
    }, true);
  }
  window.wexlyHost = {
    receive,
    post,
    listen: (listener) => (listeners.add(listener), () => listeners.delete(listener)),
  };
  const stay = (event) => {
    const link = event.composedPath().find((node) => node instanceof Element && (node.localName === 'a' || node.localName === 'area'));
    if (!link) return;
    event.preventDefault();
    const address = link.getAttribute('href') ?? link.getAttribute('xlink:href');
    if (address && event.type === 'click') send(key + 'link' + address.trim());
  };
  addEventListener('click', stay, true);
  addEventListener('auxclick', stay, true);
  addEventListener('submit', (event) => event.preventDefault(), true);
})()</script>`;

/** Gives a page `window.wexlyHost` ahead of its own scripts, and keeps it from leaving. */
export const withHost = (html: string, key: string, head = ''): string =>
  html.replace(/^(\s*<!doctype[^>]*>)?/i, (doctype) => doctype + hostScript(key) + head);

/** Passes on what the page itself has said, and nothing else. */
export function hearInlinePage(
  said: unknown,
  key: string,
  { onMessage, onLinkPress }: Pick<WebViewProps, 'onMessage' | 'onLinkPress'>,
): void {
  if (typeof said !== 'string') return;
  const data = said.slice(`${key}text`.length);
  if (said.startsWith(`${key}text`)) onMessage?.({ data, origin: 'null' });
  if (said.startsWith(`${key}link`) && webOriginOf(data)) onLinkPress?.(data);
}
