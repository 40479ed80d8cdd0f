import type { WebViewSource } from './types';

/** Of an http or https address. Every other kind has the origin "null", like any sandboxed frame. */
export function webOriginOf(address: string | undefined): string | undefined {
  try {
    const { protocol, origin } = new URL(address ?? '');
    return protocol === 'http:' || protocol === 'https:' ? origin : undefined;
  } catch {
    return undefined;
  }
}

export const landingOriginOf = (source: WebViewSource): string | undefined =>
  webOriginOf('uri' in source ? source.uri : source.baseUrl);

/** A value as it can stand in a script, also in one inside HTML. */
export const scriptLiteral = (value: unknown): string =>
  JSON.stringify(value).replace(
    /[<\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
