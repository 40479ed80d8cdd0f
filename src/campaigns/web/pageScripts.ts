/** What runs inside a page of the web view. Values enter as literals only. */
import { scriptLiteral as literal } from '#/platform/webView/addresses';
import { TOKEN_COOKIE, TOKEN_KEY } from './handedSession';
import { LOCALE_SEGMENT } from './mayBallLinks';
import { trustedHosts } from './trustedHosts';

/** A link that comes again within this time is the same tap. */
export const SAME_TAP_MS = 1000;

export const CHAT_MESSAGE = 'may_ball_native_chat';
export const PROFILE_MESSAGE = 'may_ball_native_profile';

/** Leaves the session where the service's pages look for it. Without one, they lose what an earlier user left. */
export const sessionScript = (token: string | null): string => `(function (token) {
  try {
    if (token) localStorage.setItem(${literal(TOKEN_KEY)}, token);
    else localStorage.removeItem(${literal(TOKEN_KEY)});
    document.cookie = ${literal(TOKEN_COOKIE)} + '=' + encodeURIComponent(token || '') +
      '; path=/; max-age=' + (token ? 2592000 : 0) + '; SameSite=Strict';
  } catch (error) {}
})(${literal(token)});`;

/** The same without a session, for those of the service's pages that have another origin than the first. */
export const otherOriginsScript = (first: string): string => `
if (location.origin !== ${literal(first)} && ${literal(trustedHosts())}.includes(location.host)) ${sessionScript(null)}`;

/** Hands links to chats and profiles to the app, be they tapped or pushed onto the history. */
export const linkInterceptor = `(function () {
  if (window.__wexlyMayBallChatInterceptorInstalled) return;
  window.__wexlyMayBallChatInterceptorInstalled = true;
  window.__wexlyMayBallNativeLastKey = null;
  window.__wexlyMayBallNativeHandlingUntil = 0;

  function routeOf(link) {
    try {
      var url = new URL(link, location.href);
      var segments = url.pathname.split('/').filter(Boolean);
      if (${LOCALE_SEGMENT}.test(segments[0])) segments.shift();
      var kind = segments[0], id = segments[1];
      var type = kind === 'profile' ? '${PROFILE_MESSAGE}' : kind === 'chat' && !/^story/.test(id) && '${CHAT_MESSAGE}';
      if (type && id) return { type: type, url: url.href, key: kind + ':' + url.href };
    } catch (error) {}
  }

  function handOver(link) {
    var route = routeOf(link);
    if (!route || !window.ReactNativeWebView) return false;
    if (route.key === window.__wexlyMayBallNativeLastKey && Date.now() < window.__wexlyMayBallNativeHandlingUntil) return true;
    window.__wexlyMayBallNativeLastKey = route.key;
    window.__wexlyMayBallNativeHandlingUntil = Date.now() + ${SAME_TAP_MS};
    window.ReactNativeWebView.postMessage(JSON.stringify({ type: route.type, url: route.url }));
    return true;
  }

  document.addEventListener('click', function (event) {
    var anchor = event.target.closest && event.target.closest('a[href]');
    if (!anchor || !handOver(anchor.href)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  }, true);

  ['pushState', 'replaceState'].forEach(function (name) {
    var real = history[name];
    history[name] = function (state, title, link) {
      if (!link || !handOver(link)) return real.apply(this, arguments);
    };
  });
})();`;

export const backToLandingScript = (landing: string): string => `(function (landing) {
  try {
    if (location.href !== landing) location.replace(landing);
    else history.replaceState(history.state, document.title, landing);
  } catch (error) {}
})(${literal(landing)});`;
