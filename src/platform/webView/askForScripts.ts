// A browser can't put a script into a frame. The service's own pages ask for it, and run what they are given.
import { scriptLiteral } from './addresses';

/**
 * The first line of such a page. `window.wexlyStarted` resolves once the start script has run, and at once where
 * the page stands in no frame. Only the app may answer: anybody can put the page into a frame.
 */
export const askForScripts = (appOrigin: string): string => `<script>
window.wexlyStarted = new Promise((resolve) => {
  if (parent === window) return resolve();
  addEventListener('message', ({ source, origin, data }) => {
    if (source !== parent || origin !== ${scriptLiteral(appOrigin)} || typeof data?.wexlyScript !== 'string') return;
    try { (0, eval)(data.wexlyScript); } finally { resolve(); }
  });
  parent.postMessage({ wexlyAsks: 'scripts' }, ${scriptLiteral(appOrigin)});
});
</script>`;

/** What Android gives a page by itself: the bridge to the app, and the question before a link is followed. */
export const bridgeScript = (appOrigin: string): string => `
window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, ${scriptLiteral(appOrigin)}) };
addEventListener('click', (event) => {
  const link = event.target.closest?.('a[href]');
  if (!link || event.defaultPrevented || link.getAttribute('href').startsWith('#')) return;
  event.preventDefault();
  parent.postMessage({ wexlyAsks: 'link', url: link.href }, ${scriptLiteral(appOrigin)});
});`;
