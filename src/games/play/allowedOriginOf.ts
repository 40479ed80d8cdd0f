import { serviceOrigin } from '#/platform/serviceOrigin';
import { webOriginOf } from '#/platform/webView/addresses';

/** Only https has one; http too while the service itself speaks it. */
export function allowedOriginOf(publishedUrl: string, service = serviceOrigin): string | undefined {
  const origin = webOriginOf(publishedUrl);
  return origin?.startsWith('https:') || service.startsWith('http:') ? origin : undefined;
}
