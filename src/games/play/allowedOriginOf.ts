import { mayBeHandedSession } from '#/campaigns/web/trustedHosts';
import { serviceOrigin } from '#/platform/device/serviceOrigin';
import { webOriginOf } from '#/platform/webView/addresses';

/** Only https has one; http too while the service itself speaks it. */
export function allowedOriginOf(publishedUrl: string, service = serviceOrigin): string | undefined {
  // The website's pages keep the session in their storage, where a game of the same origin would find it.
  if (mayBeHandedSession(publishedUrl)) return undefined;
  const origin = webOriginOf(publishedUrl);
  return origin?.startsWith('https:') || service.startsWith('http:') ? origin : undefined;
}
