import type { RefObject } from 'react';
import { isRecord } from '#/lib/shapes';
import { getAuthToken } from '#/net/authToken';
import { noticeRefusedSession } from '#/net/refusedSession';
import type { WebViewHandle } from '#/platform/webView/types';
import { useAuthStore } from '#/stores/useAuthStore';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { methods, type Params } from './methods';
import { BRIDGE_PROTOCOL, type BridgeAnswer, BridgeError } from './protocol';
import { callStudio, parseRecord, readErrorMessage, readStudioEvents } from './studio';

/** The notice covers the way out: a game that asks without end must not bring it back as soon as it is closed. */
const GEM_NOTICE_REST_MS = 10_000;

interface Options {
  webViewRef: RefObject<Pick<WebViewHandle, 'postMessage'> | null>;
  allowedOrigin: string;
  getToken?: () => Promise<string | null>;
  getProjectId?: () => string | null | undefined;
}

export interface Bridge {
  /** Takes an envelope as JSON. Returns at once and never throws. */
  handleMessage(raw: string): void;
  /** From then on nothing is sent and nothing is started. */
  dispose(): void;
}

interface Request {
  requestId: unknown;
  method: string;
  params: Params;
}

function askToSignIn(message: string): BridgeError {
  useAuthStore.getState().setLoginModalOpen(true);
  return new BridgeError('UNAUTHORIZED', message);
}

/** The app's end of the line to one game. It calls the studio in the user's name: the game never sees the token. */
export function attachWexlyWebViewBridge({
  webViewRef,
  allowedOrigin,
  getToken = getAuthToken,
  getProjectId,
}: Options): Bridge {
  let isDisposed = false;
  /** The open streams with their request ids, which a page may use twice. */
  const streams = new Map<AbortController, unknown>();
  let gemNoticeSeenAt = Number.NEGATIVE_INFINITY;

  function tellOfGems(): void {
    const { gemNotEnoughModalOpen, setGemNotEnoughModalOpen } = useChatModalStore.getState();
    if (!gemNotEnoughModalOpen && Date.now() - gemNoticeSeenAt < GEM_NOTICE_REST_MS) return;
    gemNoticeSeenAt = Date.now();
    setGemNotEnoughModalOpen(true);
  }

  function send(answer: BridgeAnswer): void {
    if (!isDisposed) webViewRef.current?.postMessage({ protocol: BRIDGE_PROTOCOL, ...answer });
  }

  const fail = (requestId: unknown, { code, message }: BridgeError) =>
    send({ type: 'wexly:error', requestId, error: { code, message } });

  async function run({ requestId, method, params }: Request): Promise<void> {
    const { toCall, mayStream, tellsOfGems } = methods.get(method)!;
    // Known before the first wait, so that no abort is missed.
    const stream = mayStream && params.stream === true ? new AbortController() : undefined;
    if (stream) streams.set(stream, requestId);
    const isOver = () => isDisposed || !!stream?.signal.aborted;
    const respond = (result: unknown) =>
      send({ type: 'wexly:response', requestId, payload: { method, result } });

    try {
      // Who signs in behind a waiting game may be somebody else: it must not write into their saves.
      const token = useAuthStore.getState().loginModalOpen ? null : await getToken();
      if (isOver()) return;
      if (!token) throw askToSignIn('Missing host token.');
      const answer = await callStudio(toCall(params, getProjectId?.() || undefined), token, stream?.signal);
      if (isOver()) return;
      if (answer.status === 402 && tellsOfGems) tellOfGems();

      if (stream) {
        if (!answer.ok || !answer.body) throw new Error(`The stream was refused with ${answer.status}`);
        await readStudioEvents(answer.body, (event) => {
          if (isOver()) return;
          if (event.type !== 'done')
            return send({ type: 'wexly:stream', requestId, payload: { method, event } });
          respond(event);
          stream.abort();
        });
      } else if (answer.ok) {
        respond(JSON.parse(await answer.text()));
      } else if (answer.status === 401) {
        // It may come late, when the player has signed in again.
        noticeRefusedSession(answer.status, token);
        throw new BridgeError('UNAUTHORIZED', 'Token expired or invalid.');
      } else {
        throw new BridgeError('NETWORK_ERROR', await readErrorMessage(answer));
      }
    } catch (error) {
      if (!isOver()) fail(requestId, toBridgeError(error, method, !!stream));
    } finally {
      stream?.abort();
      if (stream) streams.delete(stream);
    }
  }

  function request({ requestId, method, params }: Params): void {
    const name = typeof method === 'string' ? method : JSON.stringify(method);
    const known = methods.get(method);
    if (!known) fail(requestId, new BridgeError('UNSUPPORTED_METHOD', `Unsupported bridge method: ${name}.`));
    else if (!known.accepts(params))
      fail(requestId, new BridgeError('BAD_REQUEST', `Invalid ${name} params.`));
    else void run({ requestId, method: name, params: isRecord(params) ? params : {} });
  }

  return {
    handleMessage(raw) {
      const { __wexlyBridge, origin, data } = parseRecord(raw);
      if (isDisposed || __wexlyBridge !== true) return;
      if (origin !== allowedOrigin)
        return fail(undefined, new BridgeError('ORIGIN_MISMATCH', 'Iframe origin is not allowed.'));
      if (!isRecord(data) || data.protocol !== BRIDGE_PROTOCOL) return;
      if (data.type === 'wexly:init') send({ type: 'wexly:init:ack' });
      else if (data.type === 'wexly:request') request(data);
      else if (data.type === 'wexly:abort') {
        for (const [stream, requestId] of streams) if (requestId === data.requestId) stream.abort();
      }
    },
    dispose() {
      isDisposed = true;
      for (const stream of streams.keys()) stream.abort();
      streams.clear();
    },
  };
}

function toBridgeError(error: unknown, method: string, isStream: boolean): BridgeError {
  if (error instanceof BridgeError) return error;
  if (isStream) return new BridgeError('NETWORK_ERROR', 'SDK stream request failed.');
  const message = error instanceof Error && error.message;
  return new BridgeError('NETWORK_ERROR', message || `Unexpected ${method} bridge failure.`);
}
