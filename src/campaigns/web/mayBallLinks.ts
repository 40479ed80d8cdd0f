/** The addresses of the May Ball's pages, and the links on them that open the app's own screens. */
import { i18n } from '#/i18n/i18n';
import { normalizeLanguageCode } from '#/i18n/languages';
import type { StackNavigation } from '#/navigation/routeTypes';
import { websiteOrigin } from '#/net/website';
import { useUserStore } from '#/stores/useUserStore';
import { isTrustedHost, parseAddress, parseAnyAddress } from './trustedHosts';

export const LOCALE_SEGMENT = /^[a-z]{2}([-_][a-z]{2})?$/i;
const BALL = 'may-ball';

const segmentsOf = (path: string) => path.split('/').filter(Boolean);

/** Without the language, where the path begins with one. */
function routeOf(path: string): string[] {
  const segments = segmentsOf(path);
  return LOCALE_SEGMENT.test(segments[0] ?? '') ? segments.slice(1) : segments;
}

function parseTrusted(address: string): URL | undefined {
  const url = parseAddress(address);
  return url && isTrustedHost(url.host) ? url : undefined;
}

export const isMayBallPath = (path: string): boolean => routeOf(path)[0] === BALL;

export function getMayBallWebViewUrl(address: string): string | null {
  const url = parseTrusted(address);
  return url && isMayBallPath(url.pathname) ? url.href : null;
}

export const isMayBallWebViewUrl = (address: string): boolean => !!getMayBallWebViewUrl(address);

/** The ball's page on whatever host the address names. One of another scheme keeps it, and so opens nothing. */
export function normalizeMayBallLandingUrl(address = ''): string {
  const url = parseAnyAddress(address);
  if (!url) return `${websiteOrigin}/${BALL}`;
  if (!isMayBallPath(url.pathname)) url.pathname = `/${BALL}`;
  return url.href;
}

function withCurrentLocaleForMayBall(address: string): string {
  const { origin, pathname, search, hash } = new URL(address);
  const segments = segmentsOf(pathname);
  if (segments[0] !== BALL) return address;
  const language = normalizeLanguageCode(useUserStore.getState().languageCode || i18n.language);
  return `${origin}/${(language === 'en' ? segments : [language, ...segments]).join('/')}${search}${hash}`;
}

export function appendMayBallWebViewCacheBust(address: string): string {
  const url = parseAddress(address);
  if (!url) return address;
  url.searchParams.set('t', String(Date.now()));
  return url.href;
}

/** Gives whether the address is one of the ball's, and so was opened. */
export function openMayBallWebView(navigation: Pick<StackNavigation, 'navigate'>, address: string): boolean {
  const landing = getMayBallWebViewUrl(address);
  if (!landing) return false;
  const url = appendMayBallWebViewCacheBust(withCurrentLocaleForMayBall(landing));
  navigation.navigate('WebViewPage', { url, injectAuthToken: true, interceptMayBallChatLinks: true });
  return true;
}

function idAfter(name: string, url: URL | undefined): string | undefined {
  const [first, id] = routeOf(url?.pathname ?? '');
  try {
    return first === name && id ? decodeURIComponent(id) : undefined;
  } catch {
    return undefined;
  }
}

export interface MayBallNativeChatTarget {
  characterId: string;
  mayBallGuide?: 'flower' | 'polaroid';
}

export function getMayBallNativeChatTarget(address: string): MayBallNativeChatTarget | null {
  const url = parseTrusted(address);
  const characterId = idAfter('chat', url);
  if (!characterId || characterId.startsWith('story')) return null;
  const guide = url?.searchParams.get('may_ball_guide');
  return { characterId, mayBallGuide: guide === 'flower' || guide === 'polaroid' ? guide : undefined };
}

export function getMayBallNativeProfileTarget(address: string): { userId: string } | null {
  const userId = idAfter('profile', parseTrusted(address));
  return userId ? { userId } : null;
}
