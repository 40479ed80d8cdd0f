import { websiteOrigin } from '#/net/website';
import { buildValues } from '#/platform/device/appInfo';

/** Whose pages are the service's own. The port counts. */
export function trustedHosts(): string[] {
  const domain = buildValues.webDomain?.toLowerCase();
  return [parseAddress('/')?.host ?? [], domain ? [domain, `www.${domain}`] : []].flat();
}

export const isTrustedHost = (host: string): boolean => trustedHosts().includes(host.toLowerCase());

/** An http or https address; one that begins with "/" is on the service's website. */
export function parseAddress(address: string): URL | undefined {
  const text = address.trim();
  try {
    const url = text.startsWith('/') ? new URL(text, websiteOrigin) : new URL(text);
    return /^https?:$/.test(url.protocol) ? url : undefined;
  } catch {
    return undefined;
  }
}

/** The session goes to trusted hosts alone, and over plain http only to the website itself. */
export function mayBeHandedSession(address: string): boolean {
  const url = parseAddress(address);
  if (!url || !isTrustedHost(url.host)) return false;
  return url.protocol === 'https:' || url.origin === parseAddress('/')?.origin;
}
