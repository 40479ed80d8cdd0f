import { createParser, type EventSourceMessage } from 'eventsource-parser';
import { fetch } from 'expo/fetch';
import { type ApiResponse, AppRespCode, OUT_OF_GEMS } from './apiResponse';
import { getAuthToken, hasJwtNotExpired } from './authToken';
import { commonHeaders } from './http';
import { parseJson } from './parseJson';
import { noticeRefusedSession } from './refusedSession';

/** What the service is told with a request for a stream. Fails without a valid session. */
export async function getStreamHeaders(): Promise<Record<string, string>> {
  const token = await getAuthToken();
  if (!token || !hasJwtNotExpired(token)) throw new Error('Authentication is invalid');
  return { 'Content-Type': 'application/json', token, ...commonHeaders() };
}

interface EventStreamRequest {
  url: string;
  method: string;
  headers: Record<string, string>;
  body?: string;
  signal: AbortSignal;
  /** Called with the JSON value of each event. */
  // biome-ignore lint/suspicious/noExplicitAny: each stream has its own events
  onEvent: (event: any) => void;
}

/** Reads an answer that comes in events. Done when the service has closed it; fails when the connection does. */
export async function readEventStream({ url, onEvent, ...init }: EventStreamRequest): Promise<void> {
  const response = await fetch(url, init);
  noticeRefusedSession(response.status, init.headers.token);
  if (!response.ok || !response.body) throw new Error(`The stream was refused with ${response.status}`);
  if (response.headers.get('Content-Type')?.includes('application/json')) {
    return onEvent(refusalEvent(parseJson(await response.text())));
  }
  await readRawEvents(response.body, ({ data }) => {
    if (!data) return;
    try {
      onEvent(parseJson(data));
    } catch (error) {
      // The rest of the stream may still be good.
      console.error('Failed to parse SSE message:', error);
    }
  });
}

/** Hands on each event of a body as it came, until the body ends. */
export async function readRawEvents(
  body: ReadableStream<Uint8Array>,
  onEvent: (event: EventSourceMessage) => void,
): Promise<void> {
  const parser = createParser({ onEvent });
  const decoder = new TextDecoder();
  const reader = body.getReader();
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    parser.feed(decoder.decode(part.value, { stream: true }));
  }
}

/** Before a stream begins the service refuses as everywhere else, with an envelope. */
function refusalEvent({ code, msg }: ApiResponse) {
  const status_code = code === AppRespCode.CodeNotEnoughGemsAmount ? OUT_OF_GEMS : code;
  return { event: 'error', status_code, content: msg };
}
