/** What games and the app say to each other. Pages that others have built rely on every name and text. */

export const BRIDGE_PROTOCOL = 'wexly-bridge-v1';

type ErrorCode =
  | 'ORIGIN_MISMATCH'
  | 'UNSUPPORTED_METHOD'
  | 'BAD_REQUEST'
  | 'UNAUTHORIZED'
  | 'NETWORK_ERROR'
  | 'STREAM_PARSE_ERROR';

/** A message to the page, without the protocol's name. Request ids are the page's own, and go back unchanged. */
export type BridgeAnswer =
  | { type: 'wexly:init:ack' }
  | { type: 'wexly:response'; requestId: unknown; payload: { method: string; result: unknown } }
  | { type: 'wexly:stream'; requestId: unknown; payload: { method: string; event: unknown } }
  | { type: 'wexly:error'; requestId?: unknown; error: { code: ErrorCode; message: string } };

/** Ends a request with a code that the page is told. */
export class BridgeError extends Error {
  constructor(
    readonly code: ErrorCode,
    message: string,
  ) {
    super(message);
  }
}
