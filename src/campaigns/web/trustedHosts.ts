import { websiteOrigin } from '#/net/website';
import { buildValues } from '#/platform/device/appInfo';

/** Whose pages are the service's own. The port counts. */
export function trustedHosts(): string[] {
  const domain = buildValues.webDomain?.toLowerCase();
  return [parseAddress('/')?.host ?? [], domain ? [domain, `www.${domain}`] : []].flat();
}

export const isTrustedHost = (host: string): boolean => trustedHosts().includes(host.toLowerCase());

/** An address of any scheme; one that begins with "/" is on the service's website. */
export function parseAnyAddress(address: string): URL | undefined {
  const text = address.trim();
  try {
    return text.startsWith('/') ? new URL(text, websiteOrigin) : new URL(text);
  } catch {
    return undefined;
  }
}

/** An http or https address. */
export function parseAddress(address: string): URL | undefined {
  const url = parseAnyAddress(address);
  return url && /^https?:$/.test(url.protocol) ? url : undefined;
}

/** The session goes to trusted hosts alone, and over plain http only to the website itself. */
export function mayBeHandedSession(address: string): boolean {
  const url = parseAddress(address);
  if (!url || !isTrustedHost(url.host)) return false;
  return url.protocol === 'https:' || url.origin === parseAddress('/')?.origin;
}
